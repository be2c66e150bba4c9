import { topics } from '@common/backend/markets'
import type { Pair, Thumb } from '@common/records/markets'
import type { Decimal } from '@common/records/wallets'
import { defineStore } from 'pinia'
import { computed, markRaw, shallowRef, type ComputedRef, type ShallowRef } from 'vue'
import { useTopic } from '../live/useTopic'
import { tickerBatches } from '../markets/quotes/batches'
import { atMarkPrice, type PositionEntry } from './position'

/** The newest mark prices of the contracts that somebody holds: an answer's, or a ticker's since then. */
export const useMarkPrices = defineStore('markPrices', () => {
  const prices = new Map<Pair, ShallowRef<Decimal>>()
  return markRaw({
    of: (pair: Pair): Decimal | undefined => prices.get(pair)?.value,
    isHeld: (pair: Pair) => prices.has(pair),
    put(pair: Pair, price: Decimal): void {
      const known = prices.get(pair)
      if (known) known.value = price
      else prices.set(pair, shallowRef(price))
    },
  })
})

/** Lets positions gain and lose with the market for as long as their page is shown. */
export function useMarkPriceTicks() {
  const marks = useMarkPrices()
  const { take } = tickerBatches((tickers) => {
    for (const { symbol, close } of tickers) if (close > 0) marks.put(symbol, close)
  })
  return useTopic<Thumb>('contract', topics.thumb('swap'), (ticker) => {
    if (marks.isHeld(ticker.symbol)) take(ticker)
  })
}

/** The position as it stands now. */
export function useLivePosition(entry: () => PositionEntry): ComputedRef<PositionEntry> {
  const marks = useMarkPrices()
  return computed(() => atMarkPrice(entry(), marks.of(entry().symbol)))
}
