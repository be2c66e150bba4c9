// @vitest-environment node
import { account, auth } from '@common/backend/account'
import { messages } from '@common/backend/messages'
import { orders } from '@common/backend/orders'
import { redPackets } from '@common/backend/redPackets'
import { closure, security, verificationRequiredCode } from '@common/backend/security'
import type { SecurityRecord, Session } from '@common/records/member'
import type { Message } from '@common/records/messages'
import type { Page } from '@common/records/wallets'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { exchangeForTests } from '../../testing'
import { practicePassword } from '../seedMembers'
import { codeAt } from '../verification/authenticator'

let setup: Awaited<ReturnType<typeof exchangeForTests>>
beforeAll(async () => void (setup = await exchangeForTests()))
afterAll(() => setup.exchange.stop())

/**
 * Requests a puzzle, solves it and returns the check value that goes with a request for a code.
 * Each call moves the shared clock by 30 seconds, which also ages the codes and verifications of
 * the running test.
 */
async function solvePuzzle(session: Session | undefined, type: string, username = '') {
  setup.clock.advance(30_000)
  // Switched on just for fetching the puzzle, and off again before a code is sent.
  setup.exchange.faults.fixedCodes(true)
  const { data } = await setup.ask(account.puzzle, { type, username }, session)
  setup.exchange.faults.fixedCodes(false)
  const { gap } = data as { gap: number }
  // The answer is the gap as a share of 260, so a gap of 130 is sent as 0.5.
  return (await setup.ask(account.solvePuzzle, { type, username, code: gap / 260 }, session)).data as string
}

/**
 * Gives no address, as the value is just a blank. The sending is expected to succeed here, so that
 * a failure shows at once and not later as a wrong code.
 */
async function codeFor(session: Session, type: 'CHANGE' | 'CLOSURE', channel: 'sendSMS' | 'sendMail') {
  const check = await solvePuzzle(session, type)
  const request = { type, value: ' ', check, validatetype: 'geetest' }
  expect((await setup.ask(account[channel], request, session)).code).toBe(0)
  return setup.lastCode()
}

/**
 * Leaves the session with a CHANGE verification, by mail unless told otherwise. The type has to
 * fit the channel that the code went to, or checkCode refuses it.
 */
async function prove(session: Session, channel: 'sendSMS' | 'sendMail' = 'sendMail') {
  const type = channel === 'sendSMS' ? 'CHANGE_PHONE' : 'CHANGE_MAIL'
  const code = await codeFor(session, 'CHANGE', channel)
  expect((await setup.ask(security.checkCode, { type, code }, session)).code).toBe(0)
}

const recordOf = async (session: Session) =>
  (await setup.ask(account.userSetting, {}, session)).data as SecurityRecord
const isIn = async (session: Session) => (await setup.ask(account.checkLogin, {}, session)).code === 0

test('allows only the verified session to link a new phone', async () => {
  const session = await setup.logIn()
  const other = await setup.logIn()
  // Goes no further than asking for a code to the new number; the answer tells whether the session
  // was allowed to.
  const bind = async (requester: Session) => {
    const request = { type: 'BIND', value: '86-13900000001', validatetype: 'geetest' }
    return (await setup.ask(account.sendSMS, request, requester)).code
  }
  // Hides the helper of the same name, because this test needs the refusals too and not just a
  // success.
  const prove = async (type: 'CHANGE_PHONE' | 'CHANGE_MAIL', code: string) =>
    (await setup.ask(security.checkCode, { type, code }, session)).code

  const code = await codeFor(session, 'CHANGE', 'sendSMS')
  expect(await prove('CHANGE_PHONE', 'wrong')).toBe(1)
  // A code from an SMS doesn't pass for one from a mail, although both are for CHANGE. Neither
  // failed attempt uses it up, as it still works below.
  expect(await prove('CHANGE_MAIL', code)).toBe(1)
  expect(await bind(session)).toBe(verificationRequiredCode)
  expect(await prove('CHANGE_PHONE', code)).toBe(0)
  // The same code doesn't work twice.
  expect(await prove('CHANGE_PHONE', code)).toBe(1)
  expect(await bind(session)).toBe(0)
  // The verification belongs to the token, so a second session that logged in the same way gains
  // nothing from it.
  expect(await bind(other)).toBe(verificationRequiredCode)
})

test('removes a lost authenticator with a code requested for that purpose', async () => {
  const { data } = await setup.ask(auth.login, {
    username: 'hugo@example.com',
    password: practicePassword,
  })
  const code = codeAt('PRACTICEPRACTICE', setup.clock.now())
  // The answer to the password login carries a reference, which is sent back together with the
  // authenticator's code to get the session.
  const request = { way: 'google', reference: (data as { code: string }).code, code }
  const session = (await setup.ask(auth.loginByCode, request)).data as Session
  const close = async (code: string, type: 'CHANGE_MAIL' | 'CLOSURE_MAIL' = 'CHANGE_MAIL') =>
    (await setup.ask(security.closeAuthenticator, { type, code }, session)).code
  const status = async () => (await recordOf(session)).googleStatus

  const closure = await codeFor(session, 'CLOSURE', 'sendMail')
  // The closure code fails under both types: as CHANGE_MAIL its purpose is wrong, and CLOSURE_MAIL
  // is no reason to remove an authenticator. The last 1 is the status, which is still linked.
  expect([await close(closure), await close(closure, 'CLOSURE_MAIL'), await status()]).toEqual([1, 1, 1])
  // The elements are awaited from left to right, so the status is read after the removal.
  expect([await close(await codeFor(session, 'CHANGE', 'sendMail')), await status()]).toEqual([0, 0])
})

test('requires verification, puzzle and code for a first phone, and ends all sessions when replacing a contact', async () => {
  const session = await setup.logIn('ben@example.com')
  const [country, mobile] = ['日本', '9012345678']
  const send = async () => {
    // Solved for the number as typed, since sendBindSMS looks the puzzle up by that text.
    const code = await solvePuzzle(session, 'BIND', mobile)
    return (await setup.ask(security.sendBindSMS, { country, mobile, code, type: 'BIND' }, session)).code
  }
  const bind = async (verifyCode: string) =>
    (await setup.ask(security.bindPhone, { country, mobile, verifyCode }, session)).code

  expect(await send()).toBe(verificationRequiredCode)
  await prove(session)
  // With the 30 seconds that send adds through solvePuzzle, the verification is ten and a half
  // minutes old when it is asked for, and has lapsed.
  setup.clock.advance(10 * 60_000)
  expect(await send()).toBe(verificationRequiredCode)
  await prove(session)
  expect(await send()).toBe(0)
  const code = setup.lastCode()
  // The wrong code doesn't spoil the right one. The third attempt fails because the account has a
  // phone by then.
  expect([await bind('1'), await bind(code), await bind(code)]).toEqual([1, 0, 1])
  expect(await recordOf(session)).toMatchObject({
    phoneVerified: 1,
    mobilePhone: '901****5678',
    allowWithdrawal: false,
  })
  // The verification was used up by the phone.
  expect((await setup.ask(security.createAuthenticator, {}, session)).code).toBe(verificationRequiredCode)

  const value = 'ben@new.example'
  // Reads the last code when called, so the same helper serves before and after the mail is sent.
  const change = async () =>
    (await setup.ask(security.changeBinding, { type: 'MAIL', value, code: setup.lastCode() }, session)).code
  // Refused before the code is looked at, so it doesn't matter that the last one was for the
  // phone.
  expect(await change()).toBe(verificationRequiredCode)
  // Goes to the phone linked above: one contact vouches for replacing the other.
  await prove(session, 'sendSMS')
  await setup.ask(account.sendMail, { type: 'BIND', value }, session)
  expect([await change(), await isIn(session)]).toEqual([0, false])
  // The lock lies on the account and not on the session, so it is still there after the new login.
  expect(await recordOf(await setup.logIn(value))).toMatchObject({ username: value, allowWithdrawal: false })
})

test('changes the password only with the old one and codes from all linked channels', async () => {
  const session = await setup.logIn()
  const newPassWord = 'Changed77'
  await setup.ask(security.sendPasswordSMS, {}, session)
  // Must be saved before the mail is requested, as lastCode then returns the newer one.
  const phoneCode = setup.lastCode()
  await setup.ask(security.sendPasswordMail, {}, session)
  const all = { oldPassWord: practicePassword, newPassWord, phoneCode, code: setup.lastCode() }
  const change = async (changes: Partial<typeof all>) =>
    (await setup.ask(security.changePassword, { ...all, ...changes }, session)).code
  // Each case spoils one field, and none may use up the codes, because the complete request after
  // the loop succeeds with the same ones. The changes are part of the comparison so that a failure
  // names its case.
  for (const changes of [
    { phoneCode: '' },
    { code: '' },
    { oldPassWord: 'Wrong123' },
    { newPassWord: 'short' },
  ])
    expect([changes, await change(changes)]).toEqual([changes, 1])
  expect([await change({}), await isIn(session)]).toEqual([0, false])
  const login = { username: 'anna@example.com', password: newPassWord }
  expect((await setup.ask(auth.login, login)).code).toBe(0)
})

test('links an authenticator by a code of its secret, and unlinks it with the password', async () => {
  const session = await setup.logIn('ben@new.example')
  await prove(session)
  const { secret, link } = (await setup.ask(security.createAuthenticator, {}, session)).data as {
    secret: string
    link: string
  }
  expect(new URL(link).searchParams.get('secret')).toBe(secret)
  const currentCode = () => codeAt(secret, setup.clock.now())
  const bind = async (codes: string, savedSecret = secret) =>
    (await setup.ask(security.bindAuthenticator, { codes, savedSecret }, session)).code
  const unbind = async (password: string) =>
    (await setup.ask(security.unbindAuthenticator, { password, codes: currentCode() }, session)).code

  // The second attempt pairs a right code with a secret other than the one handed out, and is
  // refused as well.
  expect([await bind('0'), await bind(currentCode(), 'A'.repeat(32)), await bind(currentCode())]).toEqual([
    1, 1, 0,
  ])
  expect(await recordOf(session)).toMatchObject({ googleStatus: 1, allowWithdrawalCountdown: 86_400 })
  expect(await unbind(practicePassword)).toBe(1) // the code is already used
  // Moves on to the next code, as an authenticator's code changes every 30 seconds.
  setup.clock.advance(30_000)
  // Both attempts send the same code, so this also shows that a wrong password doesn't use it up.
  expect([await unbind('Wrong123'), await unbind(practicePassword)]).toEqual([1, 0])
  expect((await recordOf(session)).googleStatus).toBe(0)
})

test('limits wrong passwords of a logged-in member', async () => {
  const session = await setup.logIn('gina@example.com')
  const guess = async (password: string) =>
    (await setup.ask(security.unbindAuthenticator, { password, codes: '0' }, session)).message
  // All eight guesses start at once, yet just five are told that the password is wrong. If
  // attempts were counted after the slow check, more of them would get through.
  const all = await Promise.all(Array.from({ length: 8 }, (_, place) => guess(`Guess00${place}`)))
  expect(all.filter((message) => message === 'The password is wrong.')).toHaveLength(5)
  // While the block lasts, even the right password is refused.
  expect(await guess(practicePassword)).toMatch(/too many wrong passwords/i)
  setup.clock.advance(30_000)
  // The block is over and the password is accepted, so the complaint is now about the code '0'.
  expect(await guess(practicePassword)).toMatch(/verification code/)
})

test('closes only accounts without withdrawable money, and frees their address', async () => {
  const check = async (requester: Session) => (await setup.ask(closure.check, {}, requester)).data as string[]
  const anna = await setup.ask(auth.login, { username: 'anna@example.com', password: 'Changed77' })
  // The first entry is the code to confirm with, or '0' while something stands in the way; the
  // others name the obstacles.
  expect(await check(anna.data as Session)).toEqual(expect.arrayContaining(['0', 'assets', 'locked']))

  const session = await setup.logIn('ben@new.example')
  expect(await check(session)).toEqual(['0', 'locked']) // after unlinking the authenticator
  // An opened share of a red packet counts until it is claimed.
  const found = { luckyMoneyNo: 'WELCOME', secret: 'phone' }
  expect((await setup.ask(redPackets.openShared, found, session)).code).toBe(0)
  expect(await check(session)).toEqual(['0', 'awaited', 'locked'])
  setup.exchange.faults.endPackets()
  // A day is the 86,400 seconds for which withdrawals were locked, so 'locked' is gone from the
  // next answer.
  setup.clock.advance(86_400_000)
  // Amounts below 10 USDT can't be withdrawn.
  const pay = (amount: string) => {
    setup.exchange.faults.deposit('ben@new.example', 'USDT', amount)
    setup.clock.advance(60_000)
  }
  setup.exchange.faults.deposit('ben@new.example', 'USDT', '9')
  expect(await check(session)).toEqual(['0', 'awaited'])
  // A minute later nothing is awaited any more, and 9 USDT is below the limit, so the check
  // returns a real code.
  setup.clock.advance(60_000)
  const [code = ''] = await check(session)
  expect(parseInt(code, 10)).toBeGreaterThan(0)
  const leave = async (password = practicePassword) =>
    (await setup.ask(closure.confirm, { password, code }, session)).code
  // Password and code are both right here; what's missing is the CLOSURE verification.
  expect(await leave()).toBe(verificationRequiredCode)
  await setup.ask(
    security.checkCode,
    { type: 'CLOSURE_MAIL', code: await codeFor(session, 'CLOSURE', 'sendMail') },
    session,
  )
  expect(await leave('Wrong123')).toBe(1)
  // Raises 9 to 10 USDT after the code was handed out, to show that confirming looks at the money
  // again.
  pay('1')
  const late = await setup.ask(closure.confirm, { password: practicePassword, code }, session)
  expect([late.code, late.data]).toEqual([1, ['0', 'assets']])
  // The limit applies to each coin.
  const half = { symbol: 'BTC/USDT', direction: 'BUY', type: 'MARKET_PRICE', amount: '5' } as const
  // Spends 5 of the 10 USDT on BTC. Each coin is then worth about 5 and stays below 10, though the
  // sum doesn't.
  expect((await setup.ask(orders.add, half, session)).code).toBe(0)
  // Works with the earlier code and verification, so the refusals in between have used up neither.
  expect([await leave(), await isIn(session)]).toEqual([0, false])
  expect(
    (await setup.ask(auth.login, { username: 'ben@new.example', password: practicePassword })).code,
  ).toBe(1)
})

test('sets first passwords for login and payment, and replaces a forgotten one', async () => {
  const [username, password] = ['finn@example.com', 'Secret99']
  // There is no session yet, so the puzzle is requested for the address that the code goes to.
  const check = await solvePuzzle(undefined, 'LOGIN1', username)
  await setup.ask(account.sendMail, { type: 'LOGIN1', value: username, check, validatetype: 'local' })
  const { data } = await setup.ask(auth.loginByCode, {
    way: 'mail',
    reference: username,
    code: setup.lastCode(),
  })
  const session = data as Session
  expect((await recordOf(session)).loginPwdFlag).toBe(false)
  const set = async (wanted: string) =>
    (await setup.ask(security.setPassword, { password: wanted }, session)).code
  // The login code is no longer recent enough.
  setup.clock.advance(60 * 60_000)
  expect(await set(password)).toBe(verificationRequiredCode)
  await prove(session)
  // The weak password doesn't cost the verification, as the next attempt succeeds with it. The
  // third fails because there is a password by then.
  expect([await set('short'), await set(password), await set('Another99')]).toEqual([1, 0, 1])
  expect(await recordOf(session)).toMatchObject({ allowWithdrawalCountdown: 86_400 })
  const { data: notifications } = await setup.ask(messages.list, { pageNo: 1, pageSize: 9 }, session)
  expect((notifications as Page<Message>).content[0]?.title).toBe('Your password was changed')
  expect((await setup.ask(auth.login, { username, password })).code).toBe(0)

  // The fields are typed as a plain object, so a misspelt one shows up only as an unexpected code.
  const pay = (path: keyof typeof security, fields: object) =>
    setup.ask(security[path], fields, session).then(({ code }) => code)
  // Nine characters would be fine, but the exclamation mark is neither a letter nor a digit.
  expect(await pay('setTransactionPassword', { jyPassword: 'Secret99!' })).toBe(1)
  expect(await pay('setTransactionPassword', { jyPassword: 'Payment1' })).toBe(0)
  expect((await recordOf(session)).fundsVerified).toBe(1)
  const change = { newPassword: 'Payment2' }
  // A single wrong attempt doesn't block the right one that follows.
  expect(await pay('updateTransactionPassword', { ...change, oldPassword: 'Payment9' })).toBe(1)
  expect(await pay('updateTransactionPassword', { ...change, oldPassword: 'Payment1' })).toBe(0)
  expect(await pay('sendTransactionCode', { type: 'mobile' })).toBe(1) // no phone linked
})
