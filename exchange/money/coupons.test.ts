/*
 * Follows two coupons of one member through payment and expiry on a manual clock, checking both
 * the paid amounts and the status codes that the coupon list reports.
 */
import { activities } from '@common/backend/activities'
import { expect, test } from 'vitest'
import { Refusal } from '../core/context'
import { toDecimal } from './amounts'
import { couponFor, serveCoupons, payWith } from './coupons'
import { testContext } from '../core/testing'

test('pays fees until the coupon is spent, for its owner and purpose only', () => {
  const { context, clock, ask } = testContext()
  const coupons = serveCoupons(context)
  const shown = (progressFlag: string) =>
    ask(activities.coupons, { progressFlag }, 7).records.map(({ couponStatus }) => couponStatus)
  // Worth 10 USDT for 30 days. The next one has no amount, so it is unlimited, but it lasts a
  // single day.
  const { no } = coupons.grant(7, couponFor.spotFees, 30, 10)
  coupons.grant(7, couponFor.contractFees, 1)

  expect(coupons.findUsable(8, no, couponFor.spotFees)).toBeInstanceOf(Refusal)
  expect(coupons.findUsable(7, no, couponFor.contractFees)).toBeInstanceOf(Refusal)
  const coupon = coupons.findUsable(7, no, couponFor.spotFees)
  if (coupon instanceof Refusal) throw new Error('not usable')
  // The second fee finds only 4 left, the third nothing.
  expect([6, 6, 6].map((fee) => payWith(coupon, toDecimal(fee)).toNumber())).toEqual([6, 4, 0])
  expect([shown('1'), shown('0')]).toEqual([[1], [2]])

  clock.advance(86_400_000)
  // Exactly one day later the unlimited coupon has expired (3). It was granted last, so it
  // precedes the spent one (2).
  expect([shown('1'), shown('0')]).toEqual([[], [3, 2]])
})
