import { type Trade, tradeStatus } from '@common/records/c2c/trades'
import { watch } from 'vue'
import { type Step, useFirstTour } from '../../views/tour/useFirstTour'

/** What a taker is shown in the first order that he buys or sells with. */
const tours: Record<'buyer' | 'seller', { key: string; steps: Step[] }> = {
  buyer: {
    key: 'FIRST_C2C_BUY_LOAD',
    steps: [
      ['.partner-card .chat', 'c2cBuyGuid.t1', 'c2cBuyGuid.d1', 'bottom'],
      ['.payment-steps .payee', 'c2cBuyGuid.t2', 'c2cBuyGuid.d2', 'bottom', 'end'],
      ['.payment-steps .proof', 'c2cBuyGuid.t3', 'c2cBuyGuid.d3', 'top', 'start'],
      ['.foot .button:last-child', 'c2cBuyGuid.t4', 'c2cBuyGuid.d4', 'top'],
    ],
  },
  seller: {
    key: 'FIRST_C2C_SELL_LOAD2',
    steps: [['.foot .button:last-child', 'c2cSellGuid.t2', 'c2cSellGuid.d2', 'top']],
  },
}

/** Shows a taker what is where in the first order that he buys or sells with, as long as it has time for that. */
export function useTour(trade: () => Trade | undefined): void {
  const begin = useFirstTour()
  const greet = ({ side, role, orderStatus }: Trade) => {
    const { key, steps } = tours[side]
    if (role === 'taker' && orderStatus === tradeStatus.unpaid) begin(key, steps)
  }
  watch(trade, (first) => first && greet(first), { once: true })
}
