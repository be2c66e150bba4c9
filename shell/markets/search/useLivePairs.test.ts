/*
 * Follows the requests of useLivePairs on a fake clock while the market changes and the network
 * fails, and checks when the prices count as stale.
 */
import { showPageWith } from '@kit/screen/testing'
import type { Market } from '@common/records/markets'
import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { testShell } from '../../testing'
import { useLivePairs, type LivePairs } from './useLivePairs'

test('updates the prices of the selected market and reports when they are stale', async () => {
  vi.useFakeTimers()
  const phone = testShell()
  phone.http.onRequest = (request) => request.answer([{ symbol: 'BTC/USDT' }])
  const market = shallowRef<Market>('spot')
  let lists: LivePairs | undefined
  const screen = showPageWith(() => (lists = useLivePairs(() => market.value)))
  // Lets the given time pass and returns the paths requested in it, without their queries.
  const requestsWithin = async (seconds: number) => {
    const sentCount = phone.http.requests.length
    await vi.advanceTimersByTimeAsync(seconds * 1000)
    return phone.http.requests.slice(sentCount).map(({ url }) => url.replace(/\?.*/, ''))
  }
  // The first load fetches both markets, while later polls fetch just the selected one.
  expect(await requestsWithin(1)).toEqual(['/market/symbol-thumb-trend', '/swap/symbol-thumb'])
  expect(await requestsWithin(5)).toEqual(['/market/symbol-thumb-trend'])
  market.value = 'contract'
  expect(await requestsWithin(1)).toEqual(['/swap/symbol-thumb'])
  market.value = 'spot'
  // Spot was loaded about 2 seconds ago, less than half the poll interval, so switching back sends
  // nothing.
  expect(await requestsWithin(1)).toEqual([])

  phone.http.onRequest = (request) => request.fail()
  await requestsWithin(9)
  // The last success was the contract list at about 6 seconds. It is now 17, within the 12 seconds
  // allowed; 4 seconds later, at 21, the limit has passed.
  expect(lists?.isLive.value).toBe(true)
  await requestsWithin(4)
  expect(lists?.isLive.value).toBe(false)
  phone.http.onRequest = (request) => request.answer([{ symbol: 'BTC/USDT' }])
  await requestsWithin(6)
  expect(lists?.isLive.value).toBe(true)
  screen.unmount()
  vi.useRealTimers()
})
