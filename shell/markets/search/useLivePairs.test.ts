import { showPageWith } from '@kit/screen/testing'
import type { Market } from '@common/records/markets'
import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { testShell } from '../../testing'
import { useLivePairs, type FreshPairs } from './useLivePairs'

test('the prices of the market that is looked at are renewed, and turn grey when they can’t be', async () => {
  vi.useFakeTimers()
  const phone = testShell()
  phone.http.onRequest = (request) => request.answer([{ symbol: 'BTC/USDT' }])
  const market = shallowRef<Market>('spot')
  let lists: FreshPairs | undefined
  const screen = showPageWith(() => (lists = useLivePairs(() => market.value)))
  const askedIn = async (seconds: number) => {
    const before = phone.http.requests.length
    await vi.advanceTimersByTimeAsync(seconds * 1000)
    return phone.http.requests.slice(before).map(({ url }) => url.replace(/\?.*/, ''))
  }
  expect(await askedIn(1)).toEqual(['/market/symbol-thumb-trend', '/swap/symbol-thumb'])
  expect(await askedIn(5)).toEqual(['/market/symbol-thumb-trend'])
  market.value = 'contract'
  expect(await askedIn(1)).toEqual(['/swap/symbol-thumb'])
  market.value = 'spot'
  expect(await askedIn(1)).toEqual([])

  phone.http.onRequest = (request) => request.fail()
  await askedIn(9)
  expect(lists?.isLive.value).toBe(true)
  await askedIn(4)
  expect(lists?.isLive.value).toBe(false)
  phone.http.onRequest = (request) => request.answer([{ symbol: 'BTC/USDT' }])
  await askedIn(6)
  expect(lists?.isLive.value).toBe(true)
  screen.unmount()
  vi.useRealTimers()
})
