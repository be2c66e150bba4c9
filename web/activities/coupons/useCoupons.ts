import { activities } from '@common/backend/activities'
import { call, usePage } from '@common/halves/half'
import { countedPage, usePages } from '@common/asking/paging'
import type { Coupon } from '@common/records/coupons'

const couponsOf = (progressFlag: 0 | 1) =>
  usePages<Coupon>(async (pageNo, pageSize) =>
    countedPage(await call(activities.coupons, { progressFlag, pageNo, pageSize }), pageNo),
  )

/** The member's coupons: those that count, and those of the past. */
export function useCoupons() {
  const coupons = { current: couponsOf(1), past: couponsOf(0) }
  // One of them may have been spent meanwhile.
  usePage().onReturn(() => void coupons.current.refresh({ quiet: true }))
  return coupons
}
