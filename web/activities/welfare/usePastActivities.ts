/*
 * Loads past activities page by page, and hands the page number to countedPage together with the
 * response.
 */
import { countedPage, usePages } from '@common/async/paging'
import { tasks } from '@common/backend/rewards'
import type { PastActivity } from '@common/records/rewards'
import { call } from '@common/runtime/runtime'

export const usePastActivities = () =>
  usePages<PastActivity>(async (pageNo, pageSize) =>
    countedPage(await call(tasks.past, { pageNo, pageSize }), pageNo),
  )
