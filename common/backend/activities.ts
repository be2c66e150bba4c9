/*
 * Declares the calls for a member's coupons and for advertisements. Each parameter has a default,
 * so a bare call asks for the first page: up to 200 valid coupons, or 10 advertisements for
 * location 3.
 */
import { type CouponPage, readCoupons } from '../records/coupons'
import { queryForm, get } from './endpoint'

export const activities = {
  /** `progressFlag` 1: valid coupons, 0: past ones. */
  coupons: get<{ progressFlag?: 0 | 1; pageNo?: number; pageSize?: number }, CouponPage>(
    '/activity/coupon/my-coupon-list',
    { defaults: { progressFlag: 1, pageNo: 1, pageSize: 200 }, parse: readCoupons },
  ),
  /** Locations: 0 home, 3 personal page, 4 C2C. */
  advertisements: queryForm<
    { pageNo?: number; pageSize?: number; advertiseLocation?: number },
    { content: Advertisement[] }
  >('/uc/advertise/pageQuery', { defaults: { pageNo: 1, pageSize: 10, advertiseLocation: 3 } }),
}

/**
 * Unlike the coupons, these rows come without a `parse` option.
 */
export interface Advertisement {
  id: number | string
  name?: string
  url: string
  linkUrl?: string
  linkOpenType?: number | string
}
