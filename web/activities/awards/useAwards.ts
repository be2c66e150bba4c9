import { awards } from '@common/backend/rewards'
import { call } from '@common/runtime/runtime'
import { countedPage, usePages } from '@common/async/paging'
import type { Award } from '@common/records/rewards'

const awardsFor = (awardType: 1 | 2) =>
  usePages<Award>(async (pageNo, pageSize) =>
    countedPage(await call(awards, { awardType, pageNo, pageSize }), pageNo),
  )

/** What the member has been given, for tasks and for friends. */
export const useAwards = () => ({ tasks: awardsFor(1), friends: awardsFor(2) })
