import { countedPage, usePages } from '@common/async/paging'
import { activities } from '@common/backend/activities'
import type { Coupon } from '@common/records/coupons'
import { call } from '@common/runtime/runtime'

/** 1: valid coupons, 0: past ones. */
export const useCoupons = (progressFlag: 0 | 1) =>
  usePages<Coupon>(async (pageNo, pageSize) =>
    countedPage(await call(activities.coupons, { progressFlag, pageNo, pageSize }), pageNo),
  )
