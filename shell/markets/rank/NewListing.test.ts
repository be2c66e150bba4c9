/*
 * Mounts the row of a coin that starts trading in 90 seconds and sets the phone's clock back by an
 * hour, which must not affect the countdown.
 */
import { testRuntime } from '@common/runtime/testing'
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { restore } from '../../session/restore'
import { testShell } from '../../testing'
import NewListing from './NewListing.vue'
import { createRankRows } from './rankings'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test("shows the right countdown after the phone's clock was corrected", async () => {
  testShell()
  await restore()
  testRuntime()
  const newCoinList = [{ unit: 'NEW', name: 'New', onlineTime: 90_000 }]
  const coin = { symbol: 'NEW', currentPrice: 2, chg: 0, priceScale: 2, volume: 10, sort: 7 }
  const [item] = createRankRows('NEW_COIN', [coin], { currentTime: 0, newCoinList })
  // The start was fixed before this change. A countdown by the wall clock would now be an hour too
  // long.
  vi.setSystemTime(Date.now() - 3_600_000)
  // The fallback has hasFinish set and no start time, so a missing row could not pass as a
  // countdown.
  const row = mount(NewListing, { props: { item: item ?? { ...coin, hasFinish: true } } })
  expect(row.text()).toContain('00:01:30')
  row.unmount()
})
