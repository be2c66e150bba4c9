/*
 * Describes prizes as coins, a coupon or a further box, and turns the first two into a BoxPrize
 * record.
 */
import type { CouponPurpose } from '@common/records/coupons'
import type { BoxColour, BoxPrize } from '@common/records/rewards'
import type { Decimal } from 'decimal.js'
import { inLanguage } from '../core/wording'
import { toDecimal, toWireAmount } from '../money/amounts'
import { couponNames } from '../money/coupons'

interface Coins {
  readonly coin: string
  readonly amount: Decimal.Value
}
interface OneCoupon {
  readonly coupon: CouponPurpose
  readonly days: number
  /** In USDT; missing when unlimited. */
  readonly amount?: Decimal.Value
}
interface OneBox {
  readonly box: BoxColour
  /** Opens from this time on. */
  readonly from?: number
}
export type Content = Coins | OneCoupon
export type Prize = Content | OneBox

/**
 * The coupon property tells the two kinds apart. A coupon of 50 USDT gets quotaType 1 and its
 * amount; one without an amount gets quotaType 2 and an awardAmount of zero, so that zero stands
 * for unlimited.
 */
export const contentRecord = (content: Content, language: string): BoxPrize =>
  'coupon' in content
    ? {
        relationType: 1,
        awardAmount: toWireAmount(toDecimal(content.amount ?? 0)),
        coinUnit: 'USDT',
        quotaType: content.amount === undefined ? 2 : 1,
        tickerTypeName: inLanguage(couponNames[content.coupon], language),
        awardQuantity: 1,
      }
    : { relationType: 2, awardAmount: toWireAmount(toDecimal(content.amount)), coinUnit: content.coin }
