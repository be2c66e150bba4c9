/*
 * Follows two coupons through useTrial on a test page, with a faked account and a faked exchange.
 * The coupon records are changed between loads to imitate use and release, and the polls wait for
 * the watchers to settle.
 */
import { showPageWith } from '@kit/screen/testing'
import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import type { useContractAccount } from '../../positions/useContractAccount'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { useTrial } from './useTrial'

test('replaces a used coupon with the next one and frees it when its order is cancelled', async () => {
  const phone = testShell()
  const coupon = (couponNo: number, couponAmount: number) => ({
    couponNo,
    couponAmount,
    tickerType: 5,
    useFlag: 0,
    couponStatus: 1,
  })
  // Every request is answered from these objects, so changing a useFlag below decides what the
  // next load sees. The coupon of 100 is expected first, being the larger one.
  const records = [coupon(1, 100), coupon(2, 50)]
  phone.http.onRequest = (request) => request.answer({ code: 0, data: { records } })
  useUserStore().setQuonUserInfo({ id: 1 })
  const account = {
    couponNo: shallowRef(''),
    positionModel: shallowRef(2),
    hasTrial: shallowRef(false),
    orders: shallowRef([{ id: 7 }]),
    positions: shallowRef([]),
    selectModel() {},
  }
  let trial: ReturnType<typeof useTrial> | undefined
  const screen = showPageWith(() => {
    trial = useTrial(account as unknown as ReturnType<typeof useContractAccount>, () => {})
  })
  await expect.poll(() => account.couponNo.value).toBe('1')

  Object.assign(records[0] ?? {}, { useFlag: 1 })
  await trial?.load()
  await expect.poll(() => account.couponNo.value).toBe('2')
  expect(trial?.couponValue.value).toBe(50)

  Object.assign(records[1] ?? {}, { useFlag: 1 })
  await trial?.load()
  await expect.poll(() => account.couponNo.value).toBe('')
  // The trial stays available with both coupons used, because the account is still in trial mode.
  expect(trial?.isAvailable.value).toBe(true)
  Object.assign(records[1] ?? {}, { useFlag: 0 })
  // The joined ids change from "7" to an empty text, which makes useTrial reload by itself and
  // find coupon 2 free again.
  account.orders.value = []
  await expect.poll(() => account.couponNo.value).toBe('2')
  screen.unmount()
})
