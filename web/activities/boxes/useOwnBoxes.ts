import { boxes } from '@common/backend/rewards'
import { call } from '@common/runtime/runtime'
import { countedPage, usePages } from '@common/async/paging'
import type { MysteryBox } from '@common/records/rewards'
import { useOpening } from './useOpenBox'

/** The member's mystery boxes, which he opens one at a time. */
export function useOwnBoxes() {
  const own = usePages<MysteryBox>(
    async (pageNo, pageSize) => countedPage(await call(boxes.list, { pageNo, pageSize }), pageNo),
    10,
  )
  return { own, ...useOpening(() => void own.refresh({ quiet: true })) }
}
