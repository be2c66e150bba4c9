import { tasks } from '@common/backend/rewards'
import { call } from '@common/runtime/runtime'
import { countedPage, usePages } from '@common/async/paging'
import type { PastActivity } from '@common/records/rewards'

export const usePastActivities = () =>
  usePages<PastActivity>(async (pageNo, pageSize) =>
    countedPage(await call(tasks.past, { pageNo, pageSize }), pageNo),
  )
