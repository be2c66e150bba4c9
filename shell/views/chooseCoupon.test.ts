/*
 * Checks with fake timers that an order goes on when the coupons haven't arrived after 2000 ms.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { useUserStore } from '../session/user'
import { testShell } from '../testing'
import { chooseCoupon } from './chooseCoupon'

afterEach(() => vi.useRealTimers())

test('continues without a coupon when the list takes too long', async () => {
  vi.useFakeTimers()
  testShell()
  useUserStore().setQuonUserInfo({ id: 1 })
  const chosen = chooseCoupon('contract', 'selectSwapCoupon')
  await vi.advanceTimersByTimeAsync(2000)
  // An empty object means no coupon; undefined would cancel the order.
  expect(await chosen).toEqual({})
})
