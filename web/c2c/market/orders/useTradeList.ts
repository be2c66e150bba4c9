/*
 * Loads trades page by page for one role, with a filter that is read anew for each request. While
 * the list is in view, shows unfinished trades and has a signed-in member, it is polled every 30
 * seconds, and an order update triggers a poll at once. A change of status loads the list again.
 */
import { type TradeFilter, trades } from '@common/backend/c2c'
import { call, memberId } from '@common/runtime/runtime'
import { usePolling } from '@common/async/usePolling'
import { mapPage, pageOf, usePages } from '@common/async/paging'
import type { TradeRole } from '@common/records/c2c/sides'
import { type ListedTrade, readListedTrade } from '@common/records/c2c/trades'
import { useInView } from '@common/views/inView'
import { watch } from 'vue'
import { onOrderUpdate } from '../../../page/appEvents'

const pollIntervalMs = 30_000

export interface TradeListFilter {
  isFinished: boolean
  status?: TradeFilter['status']
}

export function useTradeList(role: TradeRole, filter: () => TradeListFilter) {
  const list = usePages<ListedTrade>(async (pageNo, pageSize) => {
    const { isFinished, status } = filter()
    const response = await call(role === 'taker' ? trades.taken : trades.onOwnAds, {
      pageNo,
      pageSize,
      isFinish: isFinished ? 1 : 0,
      status,
    })
    return mapPage(pageOf(response), (row) => readListedTrade(row, role))
  }, 30)

  const refresh = () => list.refresh({ quiet: true })
  const isInView = useInView()
  const isPolling = () => isInView.value && !filter().isFinished && memberId() !== undefined
  const { pollNow } = usePolling(refresh, () => (isPolling() ? pollIntervalMs : undefined))
  onOrderUpdate(() => void (isPolling() && pollNow()))
  // Rows of the former status must not stay under the new one, so this refresh clears them, unlike
  // the quiet one for polling.
  watch(
    () => filter().status,
    () => void list.refresh({ clear: true }),
  )
  return list
}
