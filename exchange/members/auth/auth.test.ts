// @vitest-environment node
import { account, auth } from '@common/backend/account'
import { messages } from '@common/backend/messages'
import { closure, security, verificationRequiredCode } from '@common/backend/security'
import { wallets } from '@common/backend/wallets'
import type { Session } from '@common/records/member'
import type { Message } from '@common/records/messages'
import type { Page } from '@common/records/wallets'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { practicePassword as password } from '../seedMembers'
import { codeAt } from '../verification/authenticator'
import { exchangeForTests } from '../../testing'

/**
 * All tests share this exchange and its clock, and run in order. Passwords, used codes, failed
 * attempts and elapsed time carry over to the next test, so moving a test or adding a clock step
 * can change later results.
 */
let setup: Awaited<ReturnType<typeof exchangeForTests>>
beforeAll(async () => void (setup = await exchangeForTests()))
afterAll(() => setup.exchange.stop())

/** Solves a slide puzzle, whose gap is revealed in tests. */
async function slide(type: string, username: string, off = 0) {
  // While fixed codes are on, the response tells the gap. They are off again before the answer is
  // sent, so solving and later requests run without them.
  setup.exchange.faults.fixedCodes(true)
  const { data } = await setup.ask(account.puzzle, { type, username })
  setup.exchange.faults.fixedCodes(false)
  // The answer is the gap divided by 260, plus the wanted error: a gap of 130 gives 0.5, and off =
  // 0.03 makes it 0.53, which is 7.8 units beside the gap.
  const code = (data as { gap: number }).gap / 260 + off
  return setup.ask(account.solvePuzzle, { type, username, code })
}
const proofFor = async (type: string, username: string) => (await slide(type, username)).data as string
/**
 * Each call fetches a new proof, because a proof passes once, as the first test shows.
 */
const captcha = async () =>
  JSON.stringify({ proof: await (await fetch(`${setup.settings.platform}/captcha/proof`)).text() })
const isIn = async (session: unknown) =>
  (await setup.ask(account.checkLogin, {}, session as Session)).code === 0

test('logs in by phone or mail, and requires a captcha after three wrong passwords', async () => {
  const wrong = { username: '13800000001', password: 'Wrong1234' }
  const right = { ...wrong, password }
  expect(await isIn((await setup.ask(auth.login, right)).data)).toBe(true)
  expect(await isIn((await setup.ask(auth.login, { ...right, username: 'Anna@Example.com' })).data)).toBe(
    true,
  )
  // Wrong passwords are answered with 1, but after three of them even the right one gets 601 and
  // no session.
  for (let tries = 0; tries < 3; tries++) expect((await setup.ask(auth.login, wrong)).code).toBe(1)
  expect((await setup.ask(auth.login, right)).code).toBe(601)

  // A slide proof gets one password judged: the wrong one is answered with 1 instead of 601. That
  // uses up the proof, so the right password with the same proof meets 601 again.
  const code = await proofFor('LOGIN_VERIFY', '13800000001')
  expect((await setup.ask(auth.login, { ...wrong, code })).code).toBe(1)
  expect((await setup.ask(auth.login, { ...right, code })).code).toBe(601)
  // The captcha proof works once, too. The login that it allows clears the count of failures, so
  // the last plain login needs no proof.
  const validate = await captcha()
  expect((await setup.ask(auth.loginByCaptcha, { ...right, validate })).code).toBe(0)
  expect((await setup.ask(auth.loginByCaptcha, { ...right, validate })).code).toBe(1)
  expect((await setup.ask(auth.login, right)).code).toBe(0)
})

test('accepts the code of any linked channel as a second step, once', async () => {
  // The right password yields 600 and a ticket instead of a session. The ticket is in data.code,
  // beside the masked contacts that can receive the second code.
  const start = async () => {
    const { code, data } = await setup.ask(auth.login, { username: 'cleo@example.com', password })
    expect(code).toBe(600)
    expect(data).toMatchObject({ google: 0, phone: '138****0003', mail: 'cl***@example.com' })
    return (data as { code: string }).code
  }
  const ticket = await start()
  const request = { type: 'LOGIN2', value: ticket, validatetype: 'geetest' }
  expect((await setup.ask(account.sendSMS, request)).code).toBe(0)
  // The second login has a ticket of its own, but sending is still refused for 30 seconds, so the
  // wait isn't tied to the ticket.
  const again = { ...request, value: await start() }
  expect((await setup.ask(account.sendSMS, again)).message).toContain('30 seconds')
  const sms = { way: 'phone2', reference: ticket, code: setup.lastCode() }
  // The code from the phone is first entered as a mail code. This fails without spending the
  // ticket or the code, since both work in the next request.
  expect((await setup.ask(auth.loginByCode, { ...sms, way: 'mail2' })).code).toBe(1)
  const { data: session } = await setup.ask(auth.loginByCode, sms)
  expect(await isIn(session)).toBe(true)
  expect((await setup.ask(auth.loginByCode, sms)).code).toBe(1)

  // Cleo's sessions last a minute.
  setup.clock.advance(60_000)
  // At exactly 60,000 ms the session has ended already. The shared clock stays advanced.
  expect(await isIn(session)).toBe(false)
})

test('requires a second code from another channel if there is an authenticator', async () => {
  const username = 'hugo@example.com'
  // toEqual rejects additional fields, so this also checks which channels are offered. After a
  // password, the masked address is listed; after a mail code, mail is empty, as that channel has
  // been used.
  const ticketOf = ({ code, data }: { code: number; data: unknown }, mail: string) => {
    expect([code, data]).toEqual([600, { google: 1, phone: '', mail, code: expect.any(String) as string }])
    return (data as { code: string }).code
  }
  const withPassword = async () =>
    ticketOf(await setup.ask(auth.login, { username, password }), 'hu***@example.com')
  async function withCode() {
    await setup.ask(account.sendMail, { type: 'LOGIN1', value: username, check: await captcha() })
    return ticketOf(
      await setup.ask(auth.loginByCode, { way: 'mail', reference: username, code: setup.lastCode() }),
      '',
    )
  }
  const currentCode = () => codeAt('PRACTICEPRACTICE', setup.clock.now())
  const answerTo = (reference: string, code: string, way = 'google') =>
    setup.ask(auth.loginByCode, { way, reference, code })
  const give = async (...given: Parameters<typeof answerTo>) => (await answerTo(...given)).code
  const send = async (value: string) => (await setup.ask(account.sendMail, { type: 'LOGIN2', value })).code

  // Simulates a lost authenticator.
  const ticket = await withPassword()
  expect(await send(ticket)).toBe(0)
  expect(await give(ticket, setup.lastCode(), 'mail2')).toBe(0)

  // Here the first step was a mail code, so mail is refused for the second: neither sending nor
  // entering a code as mail2 succeeds, while the authenticator's code does.
  const second = await withCode()
  expect(await send(second)).toBe(1)
  expect(await give(second, setup.lastCode(), 'mail2')).toBe(1)
  expect(await give(second, currentCode())).toBe(0)

  // Repeating a used code doesn't count as a wrong attempt.
  const third = await withPassword()
  // The clock hasn't moved since the previous login, so this is the code it used. Six repeats are
  // more than the five wrong codes that block the member below, yet the next code is accepted.
  for (let tries = 0; tries < 6; tries++)
    expect((await answerTo(third, currentCode())).message).toContain('used already')
  setup.clock.advance(30_000)
  expect(await give(third, currentCode())).toBe(0)
  // The code just accepted is spent. A new one is needed below, so that its refusal comes from the
  // wrong attempts and not from reuse.
  setup.clock.advance(30_000)

  // Starting several logins doesn't give more attempts.
  const [one, other] = [await withPassword(), await withPassword()]
  // Three failures with one ticket and two with the other add up to five. The right code is then
  // refused, although its ticket has seen only two, and 30 seconds later the same ticket works.
  for (const ticket of [one, one, one, other, other]) expect(await give(ticket, '000000')).toBe(1)
  expect(await give(other, currentCode())).toBe(1)
  setup.clock.advance(30_000)
  expect(await give(other, currentCode())).toBe(0)
})

test('logs in by code only with a captcha and a correct, recent, unused code', async () => {
  const value = '86-13800000001'
  const send = async (check: string, validatetype: string) =>
    setup.ask(account.sendSMS, { type: 'LOGIN1', value, check, validatetype })
  const enter = (code: string) => setup.ask(auth.loginByCode, { way: 'phone', reference: value, code })

  expect((await send('made up', 'geetest')).code).toBe(1)
  expect((await send(await proofFor('LOGIN1', value), 'local')).code).toBe(0)
  const old = setup.lastCode()
  // This is 600,001 ms, one more than ten minutes, and the code is too old. It also outlasts the
  // 30-second wait, so the next send needs no clock step.
  setup.clock.advance(10 * 60_000 + 1)
  expect((await enter(old)).code).toBe(1)

  await send(await captcha(), 'geetest')
  const guessed = setup.lastCode()
  // Five wrong entries use up the attempts for the code that was sent, so even the right one is
  // refused as the sixth.
  for (let tries = 0; tries < 5; tries++) expect((await enter('x')).code).toBe(1)
  expect((await enter(guessed)).code).toBe(1)

  setup.clock.advance(30_000)
  await send(await captcha(), 'geetest')
  const code = setup.lastCode()
  expect((await enter(code)).code).toBe(0)
  expect((await enter(code)).code).toBe(1)
})

test('accepts one attempt per puzzle, for one account and purpose', async () => {
  expect((await slide('REGISTER', '13900000009', 0.03)).code).toBe(1)
  const check = await proofFor('RESET', '13800000001')
  // Naming another number is refused but leaves the proof intact: it then works for its own
  // number, and only the repeat fails.
  expect((await setup.ask(auth.resetSendSMS, { mobile: '13800000003', check })).code).toBe(1)
  expect((await setup.ask(auth.resetSendSMS, { mobile: '13800000001', check })).code).toBe(0)
  expect((await setup.ask(auth.resetSendSMS, { mobile: '13800000001', check })).code).toBe(1)
})

test('registers a member with a verified code, and logs them in', async () => {
  const email = 'dora@example.com'
  const host = (await setup.ask(account.userInfo, {}, await setup.logIn())).data as {
    promotionCode: string
  }
  expect((await setup.ask(auth.checkInvite, { code: 'NOBODY' })).code).toBe(1)
  expect((await setup.ask(auth.checkInvite, { code: host.promotionCode })).code).toBe(0)

  expect(
    (await setup.ask(auth.registerSendMail, { email: 'anna@example.com', validate: await captcha() })).code,
  ).toBe(5001)
  expect((await setup.ask(auth.registerSendMail, { email, validate: await captcha() })).code).toBe(0)
  const check = { type: 0, email, registCode: setup.lastCode() }
  // A wrong entry doesn't invalidate the code that was sent. The right one is exchanged for
  // verifyCode, which the registration must present.
  expect((await setup.ask(auth.checkRegisterCode, { ...check, registCode: '1' })).code).toBe(1)
  const { verifyCode } = (await setup.ask(auth.checkRegisterCode, check)).data as { verifyCode: string }

  const request = {
    email,
    username: email,
    country: '日本',
    password: 'Secret99',
    promotion: host.promotionCode,
  }
  // The spread of more comes last, so it can replace any field, even the code. Each of the three
  // refused requests spoils one field, and verifyCode survives them, as the fourth succeeds with
  // it.
  const register = (more: object) => setup.ask(auth.registerMail, { ...request, code: verifyCode, ...more })
  expect((await register({ password: 'secret99' })).code).toBe(1)
  expect((await register({ promotion: 'NOBODY' })).code).toBe(1)
  expect((await register({ code: 'made up' })).code).toBe(1)
  const { data: session } = await register({})
  expect((await setup.ask(account.userInfo, {}, session as Session)).data).toMatchObject({
    username: email,
    country: { twoCode: 'JP', areacode: '81' },
  })
  expect((await setup.ask(wallets.assets, {}, session as Session)).data).toContainEqual(
    expect.objectContaining({ coinId: 'DOGE', balance: 30 }),
  )
  // No older notifications are listed, and the welcome gift doesn't prevent closing the account.
  const { data: notifications } = await setup.ask(
    messages.list,
    { pageNo: 1, pageSize: 9 },
    session as Session,
  )
  expect(
    (notifications as Page<Message>).content.filter(({ time }) => Number(time) < setup.clock.now()),
  ).toEqual([])
  const [ticket] = (await setup.ask(closure.check, {}, session as Session)).data as [string]
  expect(parseInt(ticket, 10)).toBeGreaterThan(0)

  // The registration code allows adding a phone, which only lacks the puzzle here, but nothing else.
  const mobile = { country: '日本', mobile: '9012345670', code: '', type: 'BIND' } as const
  // The requests run from top to bottom and Object.values keeps that order, so the expected codes
  // belong to add, replace and guard. The 1 for add shows that it wasn't stopped by the missing
  // verification, unlike the other two.
  const secure = {
    add: await setup.ask(security.sendBindSMS, mobile, session as Session),
    replace: await setup.ask(
      account.sendMail,
      { type: 'BIND', value: 'thief@example.com' },
      session as Session,
    ),
    guard: await setup.ask(security.createAuthenticator, {}, session as Session),
  }
  expect(Object.values(secure).map(({ code }) => code)).toEqual([
    1,
    verificationRequiredCode,
    verificationRequiredCode,
  ])
  expect((await register({ email: 'eve@example.com' })).code).toBe(1)
  expect((await setup.ask(auth.login, { username: email, password: 'Secret99' })).code).toBe(0)
})

test('separates members with the same phone number in different countries', async () => {
  // A member with this number exists in 中国, calling code 86. In 美国, calling code 1, the same
  // digits must count as a different phone.
  const [abroad, home] = ['美国', '中国']
  const number = '13800000001'
  const register = async (country: string, code: string) =>
    setup.ask(auth.registerPhone, {
      country,
      code,
      phone: number,
      username: number,
      password: 'Abroad99',
    })
  const send = { phone: number, country: abroad, validate: await captcha() }
  expect((await setup.ask(auth.registerSendSMS, send)).code).toBe(0)
  const check = (country: string) =>
    setup.ask(auth.checkRegisterCode, {
      type: 1,
      mobile: number,
      country,
      registCode: setup.lastCode(),
    })
  // The code went to the number abroad. Checking it for the home country fails, but leaves it
  // valid for the right one.
  expect((await check(home)).code).toBe(1)
  const { verifyCode } = (await check(abroad)).data as { verifyCode: string }
  expect((await register(home, verifyCode)).code).toBe(5001)
  const { id } = (await register(abroad, verifyCode)).data as Session

  const credentials = { username: number, password: 'Abroad99' }
  expect((await setup.ask(auth.login, { ...credentials, country: home })).code).toBe(1)
  expect((await setup.ask(auth.login, { ...credentials, country: abroad })).data).toMatchObject({ id })

  const value = `1-${number}`
  await setup.ask(account.sendSMS, { type: 'LOGIN1', value, check: await captcha() })
  const enter = (reference: string) =>
    setup.ask(auth.loginByCode, { way: 'phone', reference, code: setup.lastCode() })
  expect((await enter(`86-${number}`)).code).toBe(1)
  expect((await enter(value)).data).toMatchObject({ id })

  const reset = { mobile: number, country: abroad, check: await proofFor('RESET', number) }
  expect((await setup.ask(auth.resetSendSMS, reset)).code).toBe(0)
  const code = setup.lastCode()
  expect((await setup.ask(auth.checkResetSMS, { mobile: number, country: home, code })).code).toBe(1)
  expect((await setup.ask(auth.checkResetSMS, { mobile: number, country: abroad, code })).code).toBe(0)
})

test('rejects an older reset after the password has changed', async () => {
  const email = 'gina@example.com'
  const begin = async () => {
    await setup.ask(auth.resetSendMail, { email, check: await proofFor('RESET', email) })
    const { data } = await setup.ask(auth.checkResetMail, { email, code: setup.lastCode() })
    return (data as { verifyCode: string }).verifyCode
  }
  const finish = async (smsCode: string, newPassWord: string) =>
    (await setup.ask(auth.resetPassword, { type: 0, email, newPassWord, smsCode })).code
  // Both resets are verified before either is finished. Array elements are awaited in order, so
  // the newer reset changes the password first, and the older verifyCode is refused after that.
  const [older, newer] = [await begin(), await begin()]
  expect([await finish(newer, 'Newer777'), await finish(older, 'Older777')]).toEqual([0, 1])
  expect((await setup.ask(auth.login, { username: email, password: 'Newer777' })).code).toBe(0)
})

test('ends all sessions and blocks withdrawals for a day after a password reset', async () => {
  const email = 'ben@example.com'
  const session = await setup.logIn(email)
  await setup.ask(auth.resetSendMail, { email, check: await proofFor('RESET', email) })
  const { data } = await setup.ask(auth.checkResetMail, { email, code: setup.lastCode() })
  const smsCode = (data as { verifyCode: string }).verifyCode
  const reset = { type: 0, email, newPassWord: 'Changed77', smsCode }
  // The verified code belongs to one address. Its refusal for another one doesn't spend it, so the
  // next request succeeds.
  expect((await setup.ask(auth.resetPassword, { ...reset, email: 'anna@example.com' })).code).toBe(1)
  expect((await setup.ask(auth.resetPassword, reset)).code).toBe(0)

  expect(await isIn(session)).toBe(false)
  expect((await setup.ask(auth.login, { username: email, password })).code).toBe(1)
  const fresh = (await setup.ask(auth.login, { username: email, password: 'Changed77' })).data as Session
  const record = async () => (await setup.ask(account.userSetting, {}, fresh)).data
  // The countdown is in seconds and the clock in milliseconds: 86,400 s are the 86,400,000 ms
  // added below. The clock hasn't moved since the reset, so the countdown is still full; it
  // reaches 0 exactly at the end of the day.
  expect(await record()).toMatchObject({ allowWithdrawal: false, allowWithdrawalCountdown: 86_400 })
  setup.clock.advance(86_400_000)
  expect(await record()).toMatchObject({ allowWithdrawal: true, allowWithdrawalCountdown: 0 })
})
