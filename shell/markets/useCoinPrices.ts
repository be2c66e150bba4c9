import { marketSegment, topics } from '@common/backend/markets'
import { baseCoinOf } from '@common/records/pairs'
import type { Ticker } from '@common/records/markets'
import { computed } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { useTopic } from '../realtime/useTopic'
import { latestTickers } from './latestTickers'
import { useSymbolStore } from './symbol'

/** What coins are worth, in USDT, moving while the page is shown. A coin is worth what the pair says that trades it. */
export function useCoinPrices(coins: () => readonly string[]) {
  const symbols = useSymbolStore()
  useAsyncData(symbols.getSpot)

  const pairs = computed(
    () => new Map(symbols.spot.pairs.toReversed().map((pair) => [baseCoinOf(pair), pair])),
  )
  const followed = computed(() => new Set(coins().map((coin) => pairs.value.get(coin))))
  const take = latestTickers((list) => symbols.updateAllThumb({ list }))
  useTopic<Ticker>('spot', topics.thumb(marketSegment.spot), (ticker) => {
    if (followed.value.has(ticker.symbol)) take(ticker)
  })

  /** Nothing for a coin that nobody trades. */
  return (coin: string): number | undefined =>
    coin === 'USDT' ? 1 : symbols.spot.ticker(pairs.value.get(coin) ?? '')?.usdRate
}
