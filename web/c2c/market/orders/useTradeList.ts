import { type TradeFilter, trades } from '@common/backend/c2c'
import { call, memberId } from '@common/runtime/runtime'
import { usePolling } from '@common/async/usePolling'
import { mapPage, pageOf, usePages } from '@common/async/paging'
import type { TradeRole } from '@common/records/c2c/sides'
import { type ListedTrade, readListedTrade } from '@common/records/c2c/trades'
import { useInView } from '@common/views/inView'
import { watch } from 'vue'
import { onOrderUpdate } from '../../../page/appEvents'

/** How often running orders are asked for, in ms. */
const pause = 30_000

export interface TradesWanted {
  isFinished: boolean
  status?: TradeFilter['status']
}

/** Orders that the member has placed, or that others have placed on his ads. Those that run are kept up to date. */
export function useTradeList(role: TradeRole, wanted: () => TradesWanted) {
  const list = usePages<ListedTrade>(async (pageNo, pageSize) => {
    const { isFinished, status } = wanted()
    const answer = await call(role === 'taker' ? trades.taken : trades.onOwnAds, {
      pageNo,
      pageSize,
      isFinish: isFinished ? 1 : 0,
      status,
    })
    return mapPage(pageOf(answer), (row) => readListedTrade(row, role))
  }, 30)

  const renew = () => list.refresh({ quiet: true })
  const isInView = useInView()
  const isKeptUp = () => isInView.value && !wanted().isFinished && memberId() !== undefined
  const { askNow } = usePolling(renew, () => (isKeptUp() ? pause : undefined))
  onOrderUpdate(() => void (isKeptUp() && askNow()))
  watch(
    () => wanted().status,
    () => void list.refresh({ clear: true }),
  )
  return list
}
