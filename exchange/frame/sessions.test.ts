// @vitest-environment node
import { account } from '@common/backend/account'
import { signature } from '@common/backend/signing'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { exchangeForTests } from '../testing'

let office: Awaited<ReturnType<typeof exchangeForTests>>
beforeAll(async () => void (office = await exchangeForTests()))
afterAll(() => office.exchange.stop())

test('a signed request is let in only with its own key, its own id and the present time', async () => {
  const { token, id, key } = await office.logIn()
  const now = office.clock.now()
  const asked = async (v: string) => {
    // The signature goes into the query, hence the encoding; a "+" left bare would be read as a
    // space.
    const answer = await fetch(`${office.line}/uc/check/login?v=${encodeURIComponent(v)}`, {
      method: 'POST',
      headers: { 'x-auth-token': token },
    })
    return ((await answer.json()) as { code: number }).code
  }
  expect(await asked(signature(now, String(id), key))).toBe(0)
  // A page that was handed the token alone can't sign.
  expect(await asked(String(now))).toBe(0)
  // This key has the usual 16 characters, so it is refused for its content and not its length.
  expect(await asked(signature(now, String(id), 'abcdefghijklmnop'))).toBe(1)
  expect(await asked(signature(now, String(id + 1), key))).toBe(1)
  // Eleven minutes is just past the ten by which a signed time may be off.
  expect(await asked(signature(now - 11 * 60_000, String(id), key))).toBe(1)
})

test('a session ends by logging out, which never fails', async () => {
  const session = await office.logIn()
  // A second session of the same member shows at the end that logging out closes one session and
  // not all of his.
  const other = await office.logIn()
  expect(await office.ask(account.userInfo, {}, session)).toMatchObject({
    code: 0,
    data: { id: session.id, username: '13800000001' },
  })
  expect((await office.ask(account.logout, {}, session)).code).toBe(0)
  expect((await office.ask(account.userInfo, {}, session)).code).toBe(4000)
  // The token is already dead here, yet logging out again still reports success.
  expect((await office.ask(account.logout, {}, session)).code).toBe(0)
  expect((await office.ask(account.userInfo, {}, other)).code).toBe(0)
})

test('all sessions can be made to expire or to end', async () => {
  const first = await office.logIn()
  // Ending sessions changes live ones alone. The first stays expired through the second call and
  // answers 401, while the session opened in between is ended and answers 4000.
  office.exchange.faults.endSessions('expired')
  const second = await office.logIn()
  office.exchange.faults.endSessions()
  expect((await office.ask(account.checkLogin, {}, first)).code).toBe(401)
  expect((await office.ask(account.checkLogin, {}, second)).code).toBe(4000)
})
