/*
 * Gives a lookup from coin to price, which loads the spot tickers once and then merges pushed
 * prices, but only for the pairs of the requested coins.
 */
import { marketSegment, topics } from '@common/backend/markets'
import { baseCoinOf } from '@common/records/pairs'
import type { Ticker } from '@common/records/markets'
import { computed } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { useTopic } from '../realtime/useTopic'
import { latestTickers } from './latestTickers'
import { useSymbolStore } from './symbol'

/** In USDT, taken from each coin's first pair. */
export function useCoinPrices(coins: () => readonly string[]) {
  const symbols = useSymbolStore()
  useAsyncData(symbols.getSpot)

  // Later entries of a Map overwrite earlier ones, so the reversal lets the first pair win: of
  // ETH/USDT and ETH/BTC, in this order, ETH gets ETH/USDT.
  const pairs = computed(
    () => new Map(symbols.spot.pairs.toReversed().map((pair) => [baseCoinOf(pair), pair])),
  )
  const followedPairs = computed(() => new Set(coins().map((coin) => pairs.value.get(coin))))
  const addTicker = latestTickers((list) => symbols.updateAllThumb({ list }))
  useTopic<Ticker>('spot', topics.thumb(marketSegment.spot), (ticker) => {
    if (followedPairs.value.has(ticker.symbol)) addTicker(ticker)
  })

  return (coin: string): number | undefined =>
    coin === 'USDT' ? 1 : symbols.spot.ticker(pairs.value.get(coin) ?? '')?.usdRate
}
