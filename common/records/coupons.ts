import { hasValues } from './json'
import type { Figure } from './wallets'

/** What a coupon is for: spot fees, spot trading, contract fees, contract trading, a trial position, a bonus. */
export type CouponPurpose = 1 | 2 | 3 | 4 | 5 | 6

export interface Coupon {
  couponNo: string
  couponName: string
  /** In `coinUnit`: face value, and what is left of it. */
  couponAmount: Figure
  remainCouponAmount: Figure
  coinUnit: string
  tickerType: CouponPurpose
  /** 2: without limit, so that no amount applies. */
  quotaType: 1 | 2
  quotaTypeName: string
  /** 0: can't be used yet. */
  couponStatus: number
  couponStatusName: string
  /** 1: an order or a position uses it. */
  useFlag: 0 | 1
  validityStartTime: number
  validityEndTime: number
}

export interface CouponPage {
  records: Coupon[]
  pages: number
  total: number
}

const isCoupon = (given: unknown): given is Coupon => hasValues(given, 'couponNo')

/** A member without coupons may have no list. */
export function readCoupons(given: unknown): CouponPage | undefined {
  const { records = [], pages = 1, total = 0 }: Partial<CouponPage> = Object(given)
  return Array.isArray(records) ? { records: records.filter(isCoupon), pages, total } : undefined
}

/** The coupons that can be used now, for some purposes. */
export const usableCoupons = (coupons: readonly Coupon[], ...purposes: CouponPurpose[]): Coupon[] =>
  coupons.filter(
    ({ tickerType, useFlag, couponStatus }) =>
      purposes.includes(tickerType) && useFlag !== 1 && couponStatus !== 0,
  )
