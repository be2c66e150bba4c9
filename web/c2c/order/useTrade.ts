import { memberId, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { computed } from 'vue'
import { askForTrade, type TradeKey } from '../trade'
import { orderStatusView } from './status'

/** How often an order is asked for, in ms. */
const pause = 5000

/** An order as it is now. It is asked for until it is over, whoever's turn it is: either side can change it on another phone. */
export function useTrade(key: TradeKey) {
  const known = useAsyncData(() => askForTrade(key), memberId, { mayEnd: true })
  const trade = computed(() => known.data)
  const standing = computed(() => trade.value && orderStatusView(trade.value))
  const isOver = () => standing.value?.view === 'outcome'
  known.keepFresh(() => (isOver() ? undefined : pause))
  usePageVisibility().onReturn(() => void (isOver() && known.renew()))

  return { known, trade, standing }
}
