import { tasks } from '@common/backend/rewards'
import { call } from '@common/halves/half'
import { countedPage, usePages } from '@common/asking/paging'
import type { PastActivity } from '@common/records/rewards'

export const usePastActivities = () =>
  usePages<PastActivity>(async (pageNo, pageSize) =>
    countedPage(await call(tasks.past, { pageNo, pageSize }), pageNo),
  )
