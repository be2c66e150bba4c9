import { memberId, usePage } from '@common/halves/half'
import { useAsyncData } from '@common/asking/useFirstLoad'
import { computed } from 'vue'
import { askForTrade, type TradeKey } from '../trade'
import { orderStatusView } from './standing'

/** How often an order is asked for, in ms. */
const pause = 5000

/** An order as it is now. It is asked for until it is over, whoever's turn it is: either side can change it on another phone. */
export function useTrade(key: TradeKey) {
  const known = useAsyncData(() => askForTrade(key), memberId, { mayEnd: true })
  const trade = computed(() => known.data)
  const standing = computed(() => trade.value && orderStatusView(trade.value))
  const isOver = () => standing.value?.view === 'outcome'
  known.keepFresh(() => (isOver() ? undefined : pause))
  usePage().onReturn(() => void (isOver() && known.renew()))

  return { known, trade, standing }
}
