import { afterEach, expect, test, vi } from 'vitest'
import { useUserStore } from '../session/user'
import { testShell } from '../testing'
import { chooseCoupon } from './chooseCoupon'

afterEach(() => vi.useRealTimers())

test('an order leaves without a coupon when the list of them is late', async () => {
  vi.useFakeTimers()
  testShell()
  useUserStore().setQuonUserInfo({ id: 1 })
  const offered = chooseCoupon('contract', 'selectSwapCoupon')
  await vi.advanceTimersByTimeAsync(2000)
  expect(await offered).toEqual({})
})
