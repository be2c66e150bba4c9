import { type Trade, tradeStatus } from '@common/records/c2c/trades'
import type { WebTextKey } from '@common/texts/web'
import { onScopeDispose, watch } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import type { Place } from '../../views/tour/tour'

/** The order page has to be drawn first, in ms. */
const pause = 600

type Step = [at: string, title: WebTextKey, text: WebTextKey, side: Place['side'], align?: Place['align']]

/** What a taker is shown in the first order that he buys or sells with. */
const tours: Record<'buyer' | 'seller', { key: string; steps: Step[] }> = {
  buyer: {
    key: 'FIRST_C2C_BUY_LOAD',
    steps: [
      ['.other-side .chat', 'c2cBuyGuid.t1', 'c2cBuyGuid.d1', 'bottom'],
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
  const { t } = useLanguage()
  let end = () => {}
  onScopeDispose(() => end())

  function begin({ side, role, orderStatus }: Trade): void {
    const { key, steps } = tours[side]
    const isNew = role === 'taker' && orderStatus === tradeStatus.unpaid
    if (!isNew || localStorage.getItem(key) === '1') return
    const places = steps.map(([at, title, text, side, align]) => ({
      at,
      title: t(title),
      text: t(text),
      side,
      align,
    }))
    let isOver = false
    end = () => (isOver = true)
    setTimeout(async () => {
      // On a bad line it waits for the next order.
      const tour = await import('../../views/tour/tour').catch(() => undefined)
      if (tour && !isOver) end = tour.startTour(places, () => localStorage.setItem(key, '1'))
    }, pause)
  }
  watch(trade, (first) => first && begin(first), { once: true })
}
