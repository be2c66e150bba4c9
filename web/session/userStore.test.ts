/*
 * Checks which flags count as verified, and that the store drops responses about a member who is
 * no longer logged in.
 */
import { expect, test } from 'vitest'
import { keepSession } from '../requests/session'
import { testPage } from '../testing'
import { useUserStore, verifiedChannels } from './userStore'

test.each([
  [{ realVerified: 1, phoneVerified: 0, emailVerified: 1, googleStatus: 1 }, ['kyc', 'email', 'google']],
  [{ phoneVerified: '1' as never, googleStatus: 1 }, ['google']], // a text is no flag
  [{}, []],
] as const)('%j gives %j', (setting, channels) => {
  expect(verifiedChannels(setting)).toEqual(channels)
})

test('ignores a late response about the previous member', async () => {
  // Holds the responses back, so that the test decides when they arrive.
  const pendingResponses: (() => void)[] = []
  testPage(
    () =>
      new Promise((resolve) =>
        pendingResponses.push(() => resolve({ body: { code: 0, data: { id: 7, phoneVerified: 1 } } })),
      ),
  )
  keepSession({ token: 'T', id: 7 })
  const user = useUserStore()
  const pending = [user.getUserInfo(), user.getSetting()]
  // Both requests must be out before the member changes, or they wouldn't be about the previous
  // one.
  await expect.poll(() => pendingResponses.length).toBe(2)
  keepSession({ token: 'T2', id: 8 })
  pendingResponses.forEach((respond) => respond())
  await Promise.all(pending)
  // Both responses succeed and hold data, so only the change from member 7 to 8 explains why the
  // initial state remains.
  expect([user.userInfo, user.setting]).toEqual([{}, { verifyList: [] }])
})
