import { hasValues } from './json'
import type { DecimalValue } from './wallets'

/** Spot fees, spot trading, contract fees, contract trading, a trial position, a bonus. */
export type CouponPurpose = 1 | 2 | 3 | 4 | 5 | 6

export interface Coupon {
  couponNo: string
  couponName: string
  /** The face value and the remaining value, in `coinUnit`. */
  couponAmount: DecimalValue
  remainCouponAmount: DecimalValue
  coinUnit: string
  tickerType: CouponPurpose
  /** 2: unlimited, so that the amounts don't apply. */
  quotaType: 1 | 2
  quotaTypeName: string
  /** 0: not usable yet. */
  couponStatus: number
  couponStatusName: string
  /** 1: in use by an order or a position. */
  useFlag: 0 | 1
  validityStartTime: number
  validityEndTime: number
}

export interface CouponPage {
  records: Coupon[]
  pages: number
  total: number
}

const isCoupon = (value: unknown): value is Coupon => hasValues(value, 'couponNo')

/** The response may lack the list if there are no coupons. */
export function readCoupons(value: unknown): CouponPage | undefined {
  const { records = [], pages = 1, total = 0 }: Partial<CouponPage> = Object(value)
  return Array.isArray(records) ? { records: records.filter(isCoupon), pages, total } : undefined
}

export const usableCoupons = (coupons: readonly Coupon[], ...purposes: CouponPurpose[]): Coupon[] =>
  coupons.filter(
    ({ tickerType, useFlag, couponStatus }) =>
      purposes.includes(tickerType) && useFlag !== 1 && couponStatus !== 0,
  )
