import { countedPage, usePages } from '@common/async/paging'
import { awards } from '@common/backend/rewards'
import type { Award } from '@common/records/rewards'
import { call } from '@common/runtime/runtime'

/** 1: for tasks, 2: for invited friends. */
export const useAwards = (awardType: 1 | 2) =>
  usePages<Award>(async (pageNo, pageSize) =>
    countedPage(await call(awards, { awardType, pageNo, pageSize }), pageNo),
  )
