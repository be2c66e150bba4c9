// @vitest-environment node
import { account } from '@common/backend/account'
import { signature } from '@common/backend/signing'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { exchangeForTests } from '../testing'

/**
 * One exchange serves all tests here. Each test logs in anew, so it doesn't depend on sessions
 * that another one has ended.
 */
let setup: Awaited<ReturnType<typeof exchangeForTests>>
beforeAll(async () => void (setup = await exchangeForTests()))
afterAll(() => setup.exchange.stop())

test('accepts signatures only with the right key, id and time', async () => {
  const { token, id, key } = await setup.logIn()
  const now = setup.clock.now()
  // Sends the same token each time, so only the value of v decides about the code.
  const codeFor = async (v: string) => {
    const response = await fetch(`${setup.line}/uc/check/login?v=${encodeURIComponent(v)}`, {
      method: 'POST',
      headers: { 'x-auth-token': token },
    })
    return ((await response.json()) as { code: number }).code
  }
  expect(await codeFor(signature(now, String(id), key))).toBe(0)
  // Web pages only have the token and can't sign.
  expect(await codeFor(String(now))).toBe(0)
  // Each of the three refusals changes a single part: the key, the id, or the time, which at 11
  // minutes is just past the tolerance of 10.
  expect(await codeFor(signature(now, String(id), 'abcdefghijklmnop'))).toBe(1)
  expect(await codeFor(signature(now, String(id + 1), key))).toBe(1)
  expect(await codeFor(signature(now - 11 * 60_000, String(id), key))).toBe(1)
})

test('ends a session at logout, which never fails', async () => {
  // The second session shows that a logout ends only the session it was sent with.
  const session = await setup.logIn()
  const other = await setup.logIn()
  expect(await setup.ask(account.userInfo, {}, session)).toMatchObject({
    code: 0,
    data: { id: session.id, username: '13800000001' },
  })
  expect((await setup.ask(account.logout, {}, session)).code).toBe(0)
  expect((await setup.ask(account.userInfo, {}, session)).code).toBe(4000)
  // Repeating the logout with the ended token still succeeds, although the same token is refused
  // for user data with 4000.
  expect((await setup.ask(account.logout, {}, session)).code).toBe(0)
  expect((await setup.ask(account.userInfo, {}, other)).code).toBe(0)
})

// The second login comes after the first call, so each session meets a different end. Both are
// checked only after the second call, which shows that an expired session keeps its code 401 and
// doesn't turn into an ended one with 4000.
test('expires or ends all sessions on demand', async () => {
  const first = await setup.logIn()
  setup.exchange.faults.endSessions('expired')
  const second = await setup.logIn()
  setup.exchange.faults.endSessions()
  expect((await setup.ask(account.checkLogin, {}, first)).code).toBe(401)
  expect((await setup.ask(account.checkLogin, {}, second)).code).toBe(4000)
})
