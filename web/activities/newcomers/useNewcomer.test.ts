/*
 * Checks that both newcomer notices disappear as soon as they are closed, without waiting for a
 * response.
 */
import { expect, test } from 'vitest'
import { keepSession } from '../../requests/session'
import { openScreen, testPage } from '../../testing'
import { useNewcomer } from './useNewcomer'

test('closes notices at once, before the exchange has responded', async () => {
  const progress = {
    newMember: false,
    newMemberShowTip: true,
    currentShowBonus: 1,
    currentShowBonusAmount: 5,
  }
  // Requests other than the progress never settle, so a notice that waited for its response would
  // stay visible.
  testPage(({ url }) =>
    url.includes('benefits-stat') ? { body: { code: 0, data: progress } } : new Promise(() => {}),
  )
  keepSession({ token: 'T', id: 7 })
  const { reward, closeReward, hasEnded, closeNotice } = openScreen(() => useNewcomer(20_000))
  await expect.poll(() => [reward.value?.type, hasEnded.value]).toEqual(['recharge', true])
  // Not awaited, because these promises stay pending for the whole test.
  void closeReward()
  void closeNotice()
  expect([reward.value, hasEnded.value]).toEqual([undefined, false])
})
