/*
 * Opens an order on a page with a fake backend and fake timers, and follows it from open to
 * completed. It shows that the refreshing stops by itself.
 */
import { expect, test, vi } from 'vitest'
import { openScreen, testPage } from '../../testing'
import { useOrder } from './useOrder'

test('refreshes an open order until it has ended', async () => {
  vi.useFakeTimers()
  const order = { orderId: 'E1', symbol: 'BTC/USDT', status: 'TRADING', tradedAmount: 0 }
  const requests = testPage(({ url }) => ({ body: url.includes('symbol-info') ? {} : order }))
  const { details } = openScreen(() => useOrder('spot', 'E1'))
  await vi.advanceTimersByTimeAsync(100)
  expect(details.data?.order).toMatchObject({ tradedAmount: 0 })

  // The backend answers with this same object, so the next refresh sees the change.
  Object.assign(order, { status: 'COMPLETED', tradedAmount: 1 })
  await vi.advanceTimersByTimeAsync(3_000)
  expect(details.data?.order).toMatchObject({ status: 'COMPLETED', tradedAmount: 1 })
  const count = requests.length
  await vi.advanceTimersByTimeAsync(60_000)
  // A minute would have room for twenty more refreshes.
  expect(requests).toHaveLength(count)
  vi.useRealTimers()
})
