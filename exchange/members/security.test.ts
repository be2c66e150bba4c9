// @vitest-environment node
import { account } from '@common/backend/account'
import { security } from '@common/backend/security'
import type { Session } from '@common/records/member'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { exchangeForTests } from '../testing'

/**
 * One exchange serves all tests here, so its clock and accounts carry over from one to the next.
 */
let office: Awaited<ReturnType<typeof exchangeForTests>>
beforeAll(async () => void (office = await exchangeForTests()))
afterAll(() => office.exchange.stop())

/** Has a code sent to the member's own phone or address. */
async function codeFor(session: Session, type: 'CHANGE' | 'CLOSURE', channel: 'sendSMS' | 'sendMail') {
  // A new code for the same purpose and recipient is refused within 30 seconds of the last.
  office.clock.turn(30_000)
  // While codes are fixed, the puzzle's answer also tells the gap, which the test needs to solve
  // it. They are switched back before the code is sent, so that a random one goes out.
  office.exchange.faults.fixedCodes(true)
  const { data } = await office.ask(account.puzzle, { type }, session)
  office.exchange.faults.fixedCodes(false)
  const { gap } = data as { gap: number }
  // The position is given as a part of the way the piece can move: a gap of 130 is 0.5.
  const { data: check } = await office.ask(account.solvePuzzle, { type, code: gap / 260 }, session)
  const request = { type, value: ' ', check: check as string, validatetype: 'geetest' }
  expect((await office.ask(account[channel], request, session)).code).toBe(0)
  return office.lastCode()
}

test('a code to what is bound already lets this session bind something new, and no other', async () => {
  const session = await office.logIn()
  const other = await office.logIn()
  const bind = async (who: Session) => {
    // Carries no solved puzzle, so it gets through only on what the session has proven.
    const request = { type: 'BIND', value: '86-13900000001', validatetype: 'geetest' }
    return (await office.ask(account.sendSMS, request, who)).code
  }
  const prove = async (type: 'CHANGE_PHONE' | 'CHANGE_MAIL', code: string) =>
    (await office.ask(security.checkCode, { type, code }, session)).code

  // The order matters: a wrong code and the wrong channel must leave the right code usable, and
  // binding must fail until that code is accepted. The repeat then fails because the code is used
  // up.
  const code = await codeFor(session, 'CHANGE', 'sendSMS')
  expect(await prove('CHANGE_PHONE', 'wrong')).toBe(1)
  expect(await prove('CHANGE_MAIL', code)).toBe(1)
  expect(await bind(session)).toBe(1)
  expect(await prove('CHANGE_PHONE', code)).toBe(0)
  expect(await prove('CHANGE_PHONE', code)).toBe(1)
  expect(await bind(session)).toBe(0)
  // The proof belongs to the session that gave it.
  expect(await bind(other)).toBe(1)
})

test('who has lost his authenticator closes it with a code that was asked for that', async () => {
  const session = await office.logIn()
  const close = async (code: string, type: 'CHANGE_MAIL' | 'CLOSURE_MAIL' = 'CHANGE_MAIL') =>
    (await office.ask(security.closeAuthenticator, { type, code }, session)).code
  const status = async () =>
    ((await office.ask(account.userSetting, {}, session)).data as { googleStatus: number }).googleStatus

  const closure = await codeFor(session, 'CLOSURE', 'sendMail')
  // The entries run in order, so the status is read after both tries. The first fails because no
  // code was sent for CHANGE, the second because CLOSURE doesn't count here even with its own
  // code.
  expect([await close(closure), await close(closure, 'CLOSURE_MAIL'), await status()]).toEqual([1, 1, 1])
  expect([await close(await codeFor(session, 'CHANGE', 'sendMail')), await status()]).toEqual([0, 0])
})
