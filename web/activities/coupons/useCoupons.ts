import { activities } from '@common/backend/activities'
import { call } from '@common/runtime/runtime'
import { countedPage, usePages } from '@common/async/paging'
import type { Coupon } from '@common/records/coupons'

const couponsOf = (progressFlag: 0 | 1) =>
  usePages<Coupon>(async (pageNo, pageSize) =>
    countedPage(await call(activities.coupons, { progressFlag, pageNo, pageSize }), pageNo),
  )

/** The member's coupons: those that count, and those of the past. */
export const useCoupons = () => ({ current: couponsOf(1), past: couponsOf(0) })
