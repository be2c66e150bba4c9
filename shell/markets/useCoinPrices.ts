import { lineOf, topics } from '@common/backend/markets'
import { coinOf } from '@common/records/pairs'
import type { Thumb } from '@common/records/markets'
import { computed } from 'vue'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { useTopic } from '../live/useTopic'
import { newestTickers } from './newestTickers'
import { useSymbolStore } from './symbol'

/** What coins are worth, in USDT, moving while the page is shown. A coin is worth what the pair says that trades it. */
export function useCoinPrices(coins: () => readonly string[]) {
  const symbols = useSymbolStore()
  useFirstLoad(symbols.getSpot)

  const pairs = computed(() => new Map(symbols.spot.pairs.toReversed().map((pair) => [coinOf(pair), pair])))
  const followed = computed(() => new Set(coins().map((coin) => pairs.value.get(coin))))
  const take = newestTickers((list) => symbols.updateAllThumb({ list }))
  useTopic<Thumb>('spot', topics.thumb(lineOf.spot), (ticker) => {
    if (followed.value.has(ticker.symbol)) take(ticker)
  })

  /** Nothing for a coin that nobody trades. */
  return (coin: string): number | undefined =>
    coin === 'USDT' ? 1 : symbols.spot.ticker(pairs.value.get(coin) ?? '')?.usdRate
}
