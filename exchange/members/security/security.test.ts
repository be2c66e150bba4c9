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
import { practicePassword } from '../cast'
import { codeAt } from '../proofs/authenticator'

let office: Awaited<ReturnType<typeof exchangeForTests>>
beforeAll(async () => void (office = await exchangeForTests()))
afterAll(() => office.exchange.stop())

async function solvePuzzle(session: Session | undefined, type: string, username = '') {
  office.clock.turn(30_000)
  office.exchange.faults.fixedCodes(true)
  const { data } = await office.ask(account.puzzle, { type, username }, session)
  office.exchange.faults.fixedCodes(false)
  const { gap } = data as { gap: number }
  return (await office.ask(account.solvePuzzle, { type, username, code: gap / 260 }, session)).data as string
}

/** Has a code sent to the member's own phone or address. */
async function codeFor(session: Session, type: 'CHANGE' | 'CLOSURE', channel: 'sendSMS' | 'sendMail') {
  const check = await solvePuzzle(session, type)
  const request = { type, value: ' ', check, validatetype: 'geetest' }
  expect((await office.ask(account[channel], request, session)).code).toBe(0)
  return office.lastCode()
}

/** Shows by what is bound already that he is the one who asks. */
async function prove(session: Session, channel: 'sendSMS' | 'sendMail' = 'sendMail') {
  const type = channel === 'sendSMS' ? 'CHANGE_PHONE' : 'CHANGE_MAIL'
  const code = await codeFor(session, 'CHANGE', channel)
  expect((await office.ask(security.checkCode, { type, code }, session)).code).toBe(0)
}

const recordOf = async (session: Session) =>
  (await office.ask(account.userSetting, {}, session)).data as SecurityRecord
const isIn = async (session: Session) => (await office.ask(account.checkLogin, {}, session)).code === 0

test('a code to what is bound already lets this session bind something new, and no other', async () => {
  const session = await office.logIn()
  const other = await office.logIn()
  const bind = async (who: Session) => {
    const request = { type: 'BIND', value: '86-13900000001', validatetype: 'geetest' }
    return (await office.ask(account.sendSMS, request, who)).code
  }
  const prove = async (type: 'CHANGE_PHONE' | 'CHANGE_MAIL', code: string) =>
    (await office.ask(security.checkCode, { type, code }, session)).code

  const code = await codeFor(session, 'CHANGE', 'sendSMS')
  expect(await prove('CHANGE_PHONE', 'wrong')).toBe(1)
  expect(await prove('CHANGE_MAIL', code)).toBe(1)
  expect(await bind(session)).toBe(verificationRequiredCode)
  expect(await prove('CHANGE_PHONE', code)).toBe(0)
  expect(await prove('CHANGE_PHONE', code)).toBe(1)
  expect(await bind(session)).toBe(0)
  expect(await bind(other)).toBe(verificationRequiredCode)
})

test('who has lost his authenticator closes it with a code that was asked for that', async () => {
  const { data } = await office.ask(auth.login, {
    username: 'hugo@example.com',
    password: practicePassword,
  })
  const code = codeAt('PRACTICEPRACTICE', office.clock.now())
  const shown = { way: 'google', reference: (data as { code: string }).code, code }
  const session = (await office.ask(auth.loginByCode, shown)).data as Session
  const close = async (code: string, type: 'CHANGE_MAIL' | 'CLOSURE_MAIL' = 'CHANGE_MAIL') =>
    (await office.ask(security.closeAuthenticator, { type, code }, session)).code
  const status = async () => (await recordOf(session)).googleStatus

  const closure = await codeFor(session, 'CLOSURE', 'sendMail')
  expect([await close(closure), await close(closure, 'CLOSURE_MAIL'), await status()]).toEqual([1, 1, 1])
  expect([await close(await codeFor(session, 'CHANGE', 'sendMail')), await status()]).toEqual([0, 0])
})

test('a first phone needs a fresh proof, a puzzle and a code; another one in its place ends all sessions', async () => {
  const session = await office.logIn('ben@example.com')
  const [country, mobile] = ['日本', '9012345678']
  const send = async () => {
    const code = await solvePuzzle(session, 'BIND', mobile)
    return (await office.ask(security.sendBindSMS, { country, mobile, code, type: 'BIND' }, session)).code
  }
  const bind = async (verifyCode: string) =>
    (await office.ask(security.bindPhone, { country, mobile, verifyCode }, session)).code

  expect(await send()).toBe(verificationRequiredCode)
  await prove(session)
  office.clock.turn(10 * 60_000)
  expect(await send()).toBe(verificationRequiredCode)
  await prove(session)
  expect(await send()).toBe(0)
  const code = office.lastCode()
  expect([await bind('1'), await bind(code), await bind(code)]).toEqual([1, 0, 1])
  expect(await recordOf(session)).toMatchObject({
    phoneVerified: 1,
    mobilePhone: '901****5678',
    allowWithdrawal: false,
  })
  // The proof was for the phone.
  expect((await office.ask(security.createAuthenticator, {}, session)).code).toBe(verificationRequiredCode)

  const value = 'ben@new.example'
  const change = async () =>
    (await office.ask(security.changeBinding, { type: 'MAIL', value, code: office.lastCode() }, session)).code
  expect(await change()).toBe(verificationRequiredCode)
  await prove(session, 'sendSMS')
  await office.ask(account.sendMail, { type: 'BIND', value }, session)
  expect([await change(), await isIn(session)]).toEqual([0, false])
  expect(await recordOf(await office.logIn(value))).toMatchObject({ username: value, allowWithdrawal: false })
})

test('a new password asks for the old one and for a code from all that is bound', async () => {
  const session = await office.logIn()
  const newPassWord = 'Changed77'
  await office.ask(security.sendPasswordSMS, {}, session)
  const phoneCode = office.lastCode()
  await office.ask(security.sendPasswordMail, {}, session)
  const all = { oldPassWord: practicePassword, newPassWord, phoneCode, code: office.lastCode() }
  const change = async (slip: Partial<typeof all>) =>
    (await office.ask(security.changePassword, { ...all, ...slip }, session)).code
  for (const slip of [{ phoneCode: '' }, { code: '' }, { oldPassWord: 'Wrong123' }, { newPassWord: 'short' }])
    expect([slip, await change(slip)]).toEqual([slip, 1])
  expect([await change({}), await isIn(session)]).toEqual([0, false])
  const login = { username: 'anna@example.com', password: newPassWord }
  expect((await office.ask(auth.login, login)).code).toBe(0)
})

test('an authenticator is bound by a code of the secret that was offered, and unbound with the password', async () => {
  const session = await office.logIn('ben@new.example')
  await prove(session)
  const { secret, link } = (await office.ask(security.createAuthenticator, {}, session)).data as {
    secret: string
    link: string
  }
  expect(new URL(link).searchParams.get('secret')).toBe(secret)
  const shown = () => codeAt(secret, office.clock.now())
  const bind = async (codes: string, savedSecret = secret) =>
    (await office.ask(security.bindAuthenticator, { codes, savedSecret }, session)).code
  const unbind = async (password: string) =>
    (await office.ask(security.unbindAuthenticator, { password, codes: shown() }, session)).code

  expect([await bind('0'), await bind(shown(), 'A'.repeat(32)), await bind(shown())]).toEqual([1, 1, 0])
  expect(await recordOf(session)).toMatchObject({ googleStatus: 1, allowWithdrawalCountdown: 86_400 })
  expect(await unbind(practicePassword)).toBe(1) // this code has bound it
  office.clock.turn(30_000)
  expect([await unbind('Wrong123'), await unbind(practicePassword)]).toEqual([1, 0])
  expect((await recordOf(session)).googleStatus).toBe(0)
})

test('a thief with an unlocked phone guesses its password no faster than any other secret', async () => {
  const session = await office.logIn('gina@example.com')
  const guess = async (password: string) =>
    (await office.ask(security.unbindAuthenticator, { password, codes: '0' }, session)).message
  const all = await Promise.all(Array.from({ length: 8 }, (_, place) => guess(`Guess00${place}`)))
  expect(all.filter((said) => said === 'The password is wrong.')).toHaveLength(5)
  expect(await guess(practicePassword)).toMatch(/too many wrong passwords/i)
  office.clock.turn(30_000)
  expect(await guess(practicePassword)).toMatch(/verification code/)
})

test('who owns something stays; who owns nothing can leave, and his address is free again', async () => {
  const check = async (who: Session) => (await office.ask(closure.check, {}, who)).data as string[]
  const anna = await office.ask(auth.login, { username: 'anna@example.com', password: 'Changed77' })
  expect(await check(anna.data as Session)).toEqual(expect.arrayContaining(['0', 'assets', 'locked']))

  const session = await office.logIn('ben@new.example')
  expect(await check(session)).toEqual(['0', 'locked']) // he has just unbound his authenticator
  // What he has found in a red packet is his as soon as he fetches it.
  const found = { luckyMoneyNo: 'WELCOME', secret: 'phone' }
  expect((await office.ask(redPackets.openShared, found, session)).code).toBe(0)
  expect(await check(session)).toEqual(['0', 'awaited', 'locked'])
  office.exchange.faults.endPackets()
  office.clock.turn(86_400_000)
  // Nobody could take out less than 10 USDT.
  const pay = (amount: string) => {
    office.exchange.faults.deposit('ben@new.example', 'USDT', amount)
    office.clock.turn(60_000)
  }
  office.exchange.faults.deposit('ben@new.example', 'USDT', '9')
  expect(await check(session)).toEqual(['0', 'awaited'])
  office.clock.turn(60_000)
  const [code = ''] = await check(session)
  expect(parseInt(code, 10)).toBeGreaterThan(0)
  const leave = async (password = practicePassword) =>
    (await office.ask(closure.confirm, { password, code }, session)).code
  expect(await leave()).toBe(verificationRequiredCode)
  await office.ask(
    security.checkCode,
    { type: 'CLOSURE_MAIL', code: await codeFor(session, 'CLOSURE', 'sendMail') },
    session,
  )
  expect(await leave('Wrong123')).toBe(1)
  pay('1')
  const late = await office.ask(closure.confirm, { password: practicePassword, code }, session)
  expect([late.code, late.data]).toEqual([1, ['0', 'assets']])
  // Less than that of each coin is too little as well.
  const half = { symbol: 'BTC/USDT', direction: 'BUY', type: 'MARKET_PRICE', amount: '5' } as const
  expect((await office.ask(orders.add, half, session)).code).toBe(0)
  expect([await leave(), await isIn(session)]).toEqual([0, false])
  expect(
    (await office.ask(auth.login, { username: 'ben@new.example', password: practicePassword })).code,
  ).toBe(1)
})

test('who has come without a password gets his first one, and one to pay with that he can forget', async () => {
  const [username, password] = ['finn@example.com', 'Secret99']
  const check = await solvePuzzle(undefined, 'LOGIN1', username)
  await office.ask(account.sendMail, { type: 'LOGIN1', value: username, check, validatetype: 'local' })
  const { data } = await office.ask(auth.loginByCode, {
    way: 'mail',
    reference: username,
    code: office.lastCode(),
  })
  const session = data as Session
  expect((await recordOf(session)).loginPwdFlag).toBe(false)
  const set = async (wanted: string) =>
    (await office.ask(security.setPassword, { password: wanted }, session)).code
  // An hour later the phone may be in other hands.
  office.clock.turn(60 * 60_000)
  expect(await set(password)).toBe(verificationRequiredCode)
  await prove(session)
  expect([await set('short'), await set(password), await set('Another99')]).toEqual([1, 0, 1])
  expect(await recordOf(session)).toMatchObject({ allowWithdrawalCountdown: 86_400 })
  const { data: letters } = await office.ask(messages.list, { pageNo: 1, pageSize: 9 }, session)
  expect((letters as Page<Message>).content[0]?.title).toBe('Your password was changed')
  expect((await office.ask(auth.login, { username, password })).code).toBe(0)

  const pay = (path: keyof typeof security, fields: object) =>
    office.ask(security[path], fields, session).then(({ code }) => code)
  expect(await pay('setTransactionPassword', { jyPassword: 'Secret99!' })).toBe(1)
  expect(await pay('setTransactionPassword', { jyPassword: 'Payment1' })).toBe(0)
  expect((await recordOf(session)).fundsVerified).toBe(1)
  const change = { newPassword: 'Payment2' }
  expect(await pay('updateTransactionPassword', { ...change, oldPassword: 'Payment9' })).toBe(1)
  expect(await pay('updateTransactionPassword', { ...change, oldPassword: 'Payment1' })).toBe(0)
  expect(await pay('sendTransactionCode', { type: 'mobile' })).toBe(1) // he has no phone
})
