/*
 * Explains the order page to a taker whose order is still unpaid. A seller's tour starts when his
 * order first arrives, while a buyer's waits until it is asked for through `show`, which `canShow`
 * allows.
 */
import { seenTour } from '@common/runtime/viewStorage'
import { type Trade, tradeStatus } from '@common/records/c2c/trades'
import { computed, watch } from 'vue'
import { type Step, useFirstTour, useTour } from '../../views/tour/useFirstTour'

/**
 * Steps find their elements by CSS selector, so these have to follow the class names of the page.
 */
const buying: Step[] = [
  ['.counterparty-card .chat', 'c2cBuyGuid.t1', 'c2cBuyGuid.d1', 'bottom'],
  ['.payment-steps .payee', 'c2cBuyGuid.t2', 'c2cBuyGuid.d2', 'bottom', 'end'],
  ['.payment-steps .receipt', 'c2cBuyGuid.t3', 'c2cBuyGuid.d3', 'top', 'start'],
  ['.foot .button:last-child', 'c2cBuyGuid.t4', 'c2cBuyGuid.d4', 'top'],
]
const selling: Step[] = [['.foot .button:last-child', 'c2cSellGuid.t2', 'c2cSellGuid.d2', 'top']]

/** The tour starts by itself for sellers only; a buyer's payment deadline is running. */
export function useOrderTour(trade: () => Trade | undefined) {
  const showFirstTour = useFirstTour()
  const show = useTour()
  const isUnpaidTaker = (side: Trade['side'], { role, orderStatus, ...order }: Trade) =>
    order.side === side && role === 'taker' && orderStatus === tradeStatus.unpaid

  // `once` spends the watcher on the first change of the trade, normally its arrival. An order
  // that doesn't qualify then starts no tour later.
  watch(
    trade,
    (first) => first && isUnpaidTaker('seller', first) && showFirstTour('FIRST_C2C_SELL_LOAD2', selling),
    { once: true },
  )

  return {
    canShow: computed(() => {
      // Reads the trade anew, so the offer ends as soon as the order is paid or over.
      const now = trade()
      return now !== undefined && isUnpaidTaker('buyer', now)
    }),
    show: () => show(buying, () => seenTour('FIRST_C2C_BUY_LOAD').set(true)),
  }
}
