// @vitest-environment node
import { account, auth } from '@common/backend/account'
import { messages } from '@common/backend/messages'
import { closure, security, verificationRequiredCode } from '@common/backend/security'
import { wallets } from '@common/backend/wallets'
import type { Session } from '@common/records/member'
import type { Message } from '@common/records/messages'
import type { Page } from '@common/records/wallets'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { practicePassword as password } from '../cast'
import { codeAt } from '../proofs/authenticator'
import { exchangeForTests } from '../../testing'

/**
 * One exchange serves all tests here, from the first to the last. The clock only moves forward,
 * and changed passwords or spent codes stay that way, so each test has to cope with what the
 * earlier ones left.
 */
let office: Awaited<ReturnType<typeof exchangeForTests>>
beforeAll(async () => void (office = await exchangeForTests()))
afterAll(() => office.exchange.stop())

/** Solves a slide puzzle whose gap the exchange tells. */
async function slide(type: string, username: string, off = 0) {
  // The gap is needed from this one response, so fixed codes are on just for it and don't affect
  // how the answer below is judged.
  office.exchange.faults.fixedCodes(true)
  const { data } = await office.ask(account.puzzle, { type, username })
  office.exchange.faults.fixedCodes(false)
  // A gap of 52 is sent as 52 / 260 = 0.2. With off = 0.03 the answer is 0.23, as if the gap were
  // 59.8.
  const code = (data as { gap: number }).gap / 260 + off
  return office.ask(account.solvePuzzle, { type, username, code })
}
/**
 * Whether the puzzle was solved isn't checked here. If it wasn't, the first sign is that the
 * request given this value is refused.
 */
const proofFor = async (type: string, username: string) => (await slide(type, username)).data as string
const captcha = async () =>
  JSON.stringify({ proof: await (await fetch(`${office.settings.platform}/captcha/proof`)).text() })
/**
 * Code 0 means that the session is accepted. The parameter is unknown because callers pass the
 * data of a response as it came.
 */
const isIn = async (session: unknown) =>
  (await office.ask(account.checkLogin, {}, session as Session)).code === 0

test('a member logs in with phone or address; after three wrong passwords only with a captcha', async () => {
  const wrong = { username: '13800000001', password: 'Wrong1234' }
  const right = { ...wrong, password }
  expect(await isIn((await office.ask(auth.login, right)).data)).toBe(true)
  expect(await isIn((await office.ask(auth.login, { ...right, username: 'Anna@Example.com' })).data)).toBe(
    true,
  )
  // The three failures count for the member, so the right password is then held back with 601
  // until a proof comes with it.
  for (let tries = 0; tries < 3; tries++) expect((await office.ask(auth.login, wrong)).code).toBe(1)
  expect((await office.ask(auth.login, right)).code).toBe(601)

  // The proof is spent on the wrong password, which is judged and answered with 1. Sent again with
  // the right password it counts for nothing, and the answer is 601 as before.
  const code = await proofFor('LOGIN_VERIFY', '13800000001')
  expect((await office.ask(auth.login, { ...wrong, code })).code).toBe(1)
  expect((await office.ask(auth.login, { ...right, code })).code).toBe(601)
  // The first captcha login succeeds and resets the failures; the second shows that its proof
  // can't be used twice. The plain login at the end depends on that reset.
  const validate = await captcha()
  expect((await office.ask(auth.loginByCaptcha, { ...right, validate })).code).toBe(0)
  expect((await office.ask(auth.loginByCaptcha, { ...right, validate })).code).toBe(1)
  expect((await office.ask(auth.login, right)).code).toBe(0)
})

test('a second step takes the code of any bound channel, once', async () => {
  // Each call starts a separate login and returns its ticket. No session exists yet: 600 asks for
  // a second code, and google: 0 says that there is no authenticator to take it from.
  const start = async () => {
    const { code, data } = await office.ask(auth.login, { username: 'cleo@example.com', password })
    expect(code).toBe(600)
    expect(data).toMatchObject({ google: 0, phone: '138****0003', mail: 'cl***@example.com' })
    return (data as { code: string }).code
  }
  const ticket = await start()
  const request = { type: 'LOGIN2', value: ticket, validatetype: 'geetest' }
  expect((await office.ask(account.sendSMS, request)).code).toBe(0)
  // A fresh ticket doesn't get around the 30-second wait between two messages. The first ticket
  // stays valid, although a second login has started, and is used below.
  const again = { ...request, value: await start() }
  expect((await office.ask(account.sendSMS, again)).message).toContain('30 seconds')
  const sms = { way: 'phone2', reference: ticket, code: office.lastCode() }
  // The way must match the channel that the code was sent through. A mismatch costs neither the
  // code nor the ticket, but success spends them, as the last request shows.
  expect((await office.ask(auth.loginByCode, { ...sms, way: 'mail2' })).code).toBe(1)
  const { data: session } = await office.ask(auth.loginByCode, sms)
  expect(await isIn(session)).toBe(true)
  expect((await office.ask(auth.loginByCode, sms)).code).toBe(1)

  // Her sessions last a minute.
  office.clock.turn(60_000)
  // The lifetime excludes its last instant: after exactly 60,000 ms, the session no longer counts.
  expect(await isIn(session)).toBe(false)
})

test('who has an authenticator needs one more code, and never from where the first one came', async () => {
  const username = 'hugo@example.com'
  // The expected mail tells the two first steps apart: a masked address after a password, and an
  // empty string after a mail code, when mail can't serve again.
  const ticketOf = ({ code, data }: { code: number; data: unknown }, mail: string) => {
    expect([code, data]).toEqual([600, { google: 1, phone: '', mail, code: expect.any(String) as string }])
    return (data as { code: string }).code
  }
  const withPassword = async () =>
    ticketOf(await office.ask(auth.login, { username, password }), 'hu***@example.com')
  async function withCode() {
    await office.ask(account.sendMail, { type: 'LOGIN1', value: username, check: await captcha() })
    return ticketOf(
      await office.ask(auth.loginByCode, { way: 'mail', reference: username, code: office.lastCode() }),
      '',
    )
  }
  // The code depends on the exchange's clock alone, so repeated calls return the same one until
  // the clock is turned.
  const shown = () => codeAt('PRACTICEPRACTICE', office.clock.now())
  const answerTo = (reference: string, code: string, way = 'google') =>
    office.ask(auth.loginByCode, { way, reference, code })
  const give = async (...given: Parameters<typeof answerTo>) => (await answerTo(...given)).code
  const send = async (value: string) => (await office.ask(account.sendMail, { type: 'LOGIN2', value })).code

  // The member's authenticator is lost.
  const ticket = await withPassword()
  expect(await send(ticket)).toBe(0)
  expect(await give(ticket, office.lastCode(), 'mail2')).toBe(0)

  // This ticket comes from a mail code. A second code by mail would prove nothing more than the
  // first, so sending and mail2 are both refused, and the authenticator completes the login.
  const second = await withCode()
  expect(await send(second)).toBe(1)
  expect(await give(second, office.lastCode(), 'mail2')).toBe(1)
  expect(await give(second, shown())).toBe(0)

  // A member who gives the same code again is no stranger, and the next one lets him in.
  const third = await withPassword()
  // The code was spent on the login above. Repeating it gets its own message and isn't counted:
  // after six repeats the next code still works, whereas five wrong ones block the member further
  // down.
  for (let tries = 0; tries < 6; tries++)
    expect((await answerTo(third, shown())).message).toContain('used already')
  office.clock.turn(30_000)
  expect(await give(third, shown())).toBe(0)
  // Moves on from the code that was just spent; otherwise the right code below would be refused as
  // used, whatever the count of wrong ones.
  office.clock.turn(30_000)

  // A stranger who knows the password can begin as often as he likes, and tries no more codes for that.
  const [one, other] = [await withPassword(), await withPassword()]
  // The wrong codes are counted across tickets: 3 + 2 = 5. The sixth attempt fails even with the
  // right code, and after 30 seconds the same ticket accepts one.
  for (const ticket of [one, one, one, other, other]) expect(await give(ticket, '000000')).toBe(1)
  expect(await give(other, shown())).toBe(1)
  office.clock.turn(30_000)
  expect(await give(other, shown())).toBe(0)
})

test('a code log-in needs a captcha, and a code that is right, fresh and unused', async () => {
  const value = '86-13800000001'
  // The validatetype has to fit the proof in check: geetest goes with a captcha, local with a
  // slide puzzle. An invented proof is refused.
  const send = async (check: string, validatetype: string) =>
    office.ask(account.sendSMS, { type: 'LOGIN1', value, check, validatetype })
  const enter = (code: string) => office.ask(auth.loginByCode, { way: 'phone', reference: value, code })

  expect((await send('made up', 'geetest')).code).toBe(1)
  expect((await send(await proofFor('LOGIN1', value), 'local')).code).toBe(0)
  const old = office.lastCode()
  // Ten minutes are 600,000 ms, and the extra one puts the code past its time. The turn also
  // covers the wait before the next message.
  office.clock.turn(10 * 60_000 + 1)
  expect((await enter(old)).code).toBe(1)

  await send(await captcha(), 'geetest')
  const guessed = office.lastCode()
  // The limit is five wrong entries per code. The sixth entry is the right code, and it's refused
  // all the same.
  for (let tries = 0; tries < 5; tries++) expect((await enter('x')).code).toBe(1)
  expect((await enter(guessed)).code).toBe(1)

  // The next message has to wait 30 seconds. Its code starts with a new count, so the five
  // failures above don't block it.
  office.clock.turn(30_000)
  await send(await captcha(), 'geetest')
  const code = office.lastCode()
  expect((await enter(code)).code).toBe(0)
  expect((await enter(code)).code).toBe(1)
})

test('a puzzle has one try, for one account and purpose', async () => {
  expect((await slide('REGISTER', '13900000009', 0.03)).code).toBe(1)
  // The proof is bound to the number it was made for. The other number is turned away without
  // using it up, and then it works exactly once.
  const check = await proofFor('RESET', '13800000001')
  expect((await office.ask(auth.resetSendSMS, { mobile: '13800000003', check })).code).toBe(1)
  expect((await office.ask(auth.resetSendSMS, { mobile: '13800000001', check })).code).toBe(0)
  expect((await office.ask(auth.resetSendSMS, { mobile: '13800000001', check })).code).toBe(1)
})

test('a new member registers with a checked code and is logged in at once', async () => {
  const email = 'dora@example.com'
  const host = (await office.ask(account.userInfo, {}, await office.logIn())).data as {
    promotionCode: string
  }
  expect((await office.ask(auth.checkInvite, { code: 'NOBODY' })).code).toBe(1)
  expect((await office.ask(auth.checkInvite, { code: host.promotionCode })).code).toBe(0)

  expect(
    (await office.ask(auth.registerSendMail, { email: 'anna@example.com', validate: await captcha() })).code,
  ).toBe(5001)
  expect((await office.ask(auth.registerSendMail, { email, validate: await captcha() })).code).toBe(0)
  const check = { type: 0, email, registCode: office.lastCode() }
  // A mistyped code can be corrected, as the next request succeeds with the right one. Type 0 goes
  // with an address, type 1 with a number and its country.
  expect((await office.ask(auth.checkRegisterCode, { ...check, registCode: '1' })).code).toBe(1)
  const { verifyCode } = (await office.ask(auth.checkRegisterCode, check)).data as { verifyCode: string }

  const wish = {
    email,
    username: email,
    country: '日本',
    password: 'Secret99',
    promotion: host.promotionCode,
  }
  // Later spreads win, so more overrides the valid request field by field. A weak password, an
  // unknown promotion and a false code are each refused before verifyCode is spent.
  const register = (more: object) => office.ask(auth.registerMail, { ...wish, code: verifyCode, ...more })
  expect((await register({ password: 'secret99' })).code).toBe(1)
  expect((await register({ promotion: 'NOBODY' })).code).toBe(1)
  expect((await register({ code: 'made up' })).code).toBe(1)
  const { data: session } = await register({})
  expect((await office.ask(account.userInfo, {}, session as Session)).data).toMatchObject({
    username: email,
    country: { twoCode: 'JP', areacode: '81' },
  })
  expect((await office.ask(wallets.assets, {}, session as Session)).data).toContainEqual(
    expect.objectContaining({ coinId: 'DOGE', balance: 30 }),
  )
  // Nothing was written to her before she came, and what she was given doesn't keep her.
  const { data: letters } = await office.ask(messages.list, { pageNo: 1, pageSize: 9 }, session as Session)
  // The clock stands still since the registration, so a time before now would mean a message older
  // than the membership.
  expect((letters as Page<Message>).content.filter(({ time }) => Number(time) < office.clock.now())).toEqual(
    [],
  )
  const [ticket] = (await office.ask(closure.check, {}, session as Session)).data as [string]
  expect(parseInt(ticket, 10)).toBeGreaterThan(0)

  // The code that she has just typed lets her add a phone, for which only the puzzle is missing, and do nothing else.
  const mobile = { country: '日本', mobile: '9012345670', code: '', type: 'BIND' } as const
  const secure = {
    add: await office.ask(security.sendBindSMS, mobile, session as Session),
    replace: await office.ask(
      account.sendMail,
      { type: 'BIND', value: 'thief@example.com' },
      session as Session,
    ),
    guard: await office.ask(security.createAuthenticator, {}, session as Session),
  }
  // The values come in the order in which they were written: add, replace, guard. Add fails with a
  // plain 1, while the other two are told to verify first.
  expect(Object.values(secure).map(({ code }) => code)).toEqual([
    1,
    verificationRequiredCode,
    verificationRequiredCode,
  ])
  expect((await register({ email: 'eve@example.com' })).code).toBe(1)
  expect((await office.ask(auth.login, { username: email, password: 'Secret99' })).code).toBe(0)
})

test('two members have the same number in two countries, and no code of one opens the door of the other', async () => {
  // The number is already taken in 中国, so home stands for the existing member and abroad, with 美国,
  // for the new one.
  const [abroad, home] = ['美国', '中国']
  const number = '13800000001'
  const register = async (country: string, code: string) =>
    office.ask(auth.registerPhone, {
      country,
      code,
      phone: number,
      username: number,
      password: 'Abroad99',
    })
  const send = { phone: number, country: abroad, validate: await captcha() }
  expect((await office.ask(auth.registerSendSMS, send)).code).toBe(0)
  const check = (country: string) =>
    office.ask(auth.checkRegisterCode, {
      type: 1,
      mobile: number,
      country,
      registCode: office.lastCode(),
    })
  // The country is part of what was verified: the code fails for home, then passes for abroad. The
  // resulting verifyCode doesn't help at home either, where 5001 says that the number is taken.
  expect((await check(home)).code).toBe(1)
  const { verifyCode } = (await check(abroad)).data as { verifyCode: string }
  expect((await register(home, verifyCode)).code).toBe(5001)
  const { id } = (await register(abroad, verifyCode)).data as Session

  const who = { username: number, password: 'Abroad99' }
  // The new password opens nothing at home. Abroad, the id must equal that of the registration,
  // which shows that the right one of the two members was found.
  expect((await office.ask(auth.login, { ...who, country: home })).code).toBe(1)
  expect((await office.ask(auth.login, { ...who, country: abroad })).data).toMatchObject({ id })

  const value = `1-${number}`
  await office.ask(account.sendSMS, { type: 'LOGIN1', value, check: await captcha() })
  const enter = (reference: string) =>
    office.ask(auth.loginByCode, { way: 'phone', reference, code: office.lastCode() })
  // The calling code in front of the dash selects the member, so the code sent to 1 is refused for
  // 86 and stays usable for 1.
  expect((await enter(`86-${number}`)).code).toBe(1)
  expect((await enter(value)).data).toMatchObject({ id })

  // The slide proof is made for the bare number and accepted with a country. The code sent after
  // it is tied to that country.
  const reset = { mobile: number, country: abroad, check: await proofFor('RESET', number) }
  expect((await office.ask(auth.resetSendSMS, reset)).code).toBe(0)
  const code = office.lastCode()
  expect((await office.ask(auth.checkResetSMS, { mobile: number, country: home, code })).code).toBe(1)
  expect((await office.ask(auth.checkResetSMS, { mobile: number, country: abroad, code })).code).toBe(0)
})

test('a reset that was begun before the password was changed arrives too late', async () => {
  const email = 'gina@example.com'
  const begin = async () => {
    await office.ask(auth.resetSendMail, { email, check: await proofFor('RESET', email) })
    const { data } = await office.ask(auth.checkResetMail, { email, code: office.lastCode() })
    return (data as { verifyCode: string }).verifyCode
  }
  const finish = async (smsCode: string, newPassWord: string) =>
    (await office.ask(auth.resetPassword, { type: 0, email, newPassWord, smsCode })).code
  // Both resets hold a verified code before the password changes. Finishing the newer one first
  // makes the older one fail; in the opposite order, this test would show something else.
  const [older, newer] = [await begin(), await begin()]
  expect([await finish(newer, 'Newer777'), await finish(older, 'Older777')]).toEqual([0, 1])
  expect((await office.ask(auth.login, { username: email, password: 'Newer777' })).code).toBe(0)
})

test('a new password ends the old sessions and keeps the money in for a day', async () => {
  const email = 'ben@example.com'
  const session = await office.logIn(email)
  await office.ask(auth.resetSendMail, { email, check: await proofFor('RESET', email) })
  const { data } = await office.ask(auth.checkResetMail, { email, code: office.lastCode() })
  const smsCode = (data as { verifyCode: string }).verifyCode
  const reset = { type: 0, email, newPassWord: 'Changed77', smsCode }
  // The verified code can't reset another member's password, and trying so leaves it usable for
  // its own address.
  expect((await office.ask(auth.resetPassword, { ...reset, email: 'anna@example.com' })).code).toBe(1)
  expect((await office.ask(auth.resetPassword, reset)).code).toBe(0)

  expect(await isIn(session)).toBe(false)
  expect((await office.ask(auth.login, { username: email, password })).code).toBe(1)
  const fresh = (await office.ask(auth.login, { username: email, password: 'Changed77' })).data as Session
  const record = async () => (await office.ask(account.userSetting, {}, fresh)).data
  // No time has passed since the reset, so the full 86,400 seconds remain. After turning the clock
  // by as many milliseconds times 1,000, withdrawals are allowed at that very instant, and the
  // fresh session is still valid.
  expect(await record()).toMatchObject({ allowWithdrawal: false, allowWithdrawalCountdown: 86_400 })
  office.clock.turn(86_400_000)
  expect(await record()).toMatchObject({ allowWithdrawal: true, allowWithdrawalCountdown: 0 })
})
