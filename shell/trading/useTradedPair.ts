/*
 * Gathers the terms, prices and order book of the traded pair. They come first from the cache and
 * the ticker store, then from a request, and then from live topics. A change of pair resets
 * everything at once, and late answers for the earlier pair are dropped. When the page is shown
 * again or the connection is lost, the data is loaded anew, and the prices stay current only if
 * their last update was recent.
 */
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { marketSegment, topics } from '@common/backend/markets'
import { staleGuard } from '@common/async/staleGuard'
import type { Market, Pair, Ticker, OrderBook, OrderBookSide } from '@common/records/markets'
import { throttle } from '@common/async/throttle'
import { usePage } from '@kit'
import { computed, onScopeDispose, shallowRef, watch, type Ref } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { monotonicNow } from '@common/time/monotonicNow'
import { useTopic } from '../realtime/useTopic'
import { onConnectionLoss, shortBackgroundMs } from '../realtime/connectionLoss'
import { useSymbolStore } from '../markets/symbol'
import { useBookAndTrades } from '../pair/useBookAndTrades'
import { useOpening } from '../pair/useOpening'

/** In USDT. */
export interface Prices {
  last: number
  mark: number
  /** The next funding rate, as a fraction. */
  funding?: number
}

interface PairData {
  prices?: Prices
  book?: OrderBook
}

interface PairSource<Terms> {
  /** Calls `onData` with prices and the order book as soon as they arrive. */
  fetchTerms(pair: Pair, onData: (data: PairData) => void): Promise<Envelope<Terms>>
  /** Start of trading in ms. */
  opensAt(terms: Terms): number | undefined
}

const updateIntervalsMs = { prices: 1000, spot: 300, contract: 500 }

/**
 * Outside the function, so that a pair opened again shows its last terms while new ones load. Each
 * market has its own map, because its terms have another shape.
 */
const cachedTerms = { spot: new Map<Pair, unknown>(), contract: new Map<Pair, unknown>() }

export function useTradedPair<Terms extends { priceScale: number }>(
  market: Market,
  pair: Readonly<Ref<Pair>>,
  { fetchTerms, opensAt }: PairSource<Terms>,
) {
  const { isShown } = usePage()
  const tickers = useSymbolStore()[market]
  const { book, setBook, updateSide, clear } = useBookAndTrades(updateIntervalsMs[market])
  const terms = shallowRef<Terms>()
  const prices = shallowRef<Prices>()
  /** Prices loaded since the page was shown. */
  const loadedPrices = shallowRef<Prices>()
  /** Whether the prices are current and not stored ones. */
  const isCurrent = shallowRef(false)
  // Makes the age in `refresh` infinite, so that prices which were never current can't pass for
  // recent ones.
  let updatedAt = -Infinity

  function show(data: Prices): void {
    prices.value = data
    updatedAt = monotonicNow()
    isCurrent.value = true
  }

  function resetFor(newPair: Pair): void {
    clear()
    terms.value = cachedTerms[market].get(newPair) as Terms | undefined
    const ticker = tickers.ticker(newPair)
    prices.value = ticker && { last: ticker.usdRate, mark: ticker.close }
    loadedPrices.value = undefined
    isCurrent.value = tickers.isFresh(newPair)
    updatedAt = isCurrent.value ? monotonicNow() : -Infinity
  }
  // Runs synchronously, so that no code sees the new pair with the prices or terms of the old one.
  watch(pair, resetFor, { immediate: true, flush: 'sync' })

  const guard = staleGuard(() => pair.value)
  const load = useAsyncData(
    async () => {
      // The pair and the guard are taken before the request, because `pair` may change while it
      // runs.
      const symbol = pair.value
      const isLatest = guard()
      const response = await fetchTerms(symbol, (data) => {
        if (!isLatest()) return
        // Both refs get the same object: `prices` moves on with the tickers, while `loadedPrices`
        // stays at what was loaded.
        if (data.prices) show((loadedPrices.value = data.prices))
        if (data.book) setBook(data.book)
      })
      if (!isLatest()) return false
      // A failed answer leaves the cached terms in place.
      if (succeeded(response) && response.data) cachedTerms[market].set(symbol, (terms.value = response.data))
      return response
    },
    () => pair.value,
  )
  function refresh(): void {
    // A hidden page does nothing here; the watcher below calls this again when it is shown.
    if (!isShown() || load.state !== 'loaded') return
    loadedPrices.value = undefined
    isCurrent.value = monotonicNow() - updatedAt < shortBackgroundMs
    void load.refresh()
  }
  watch(isShown, refresh)
  onScopeDispose(onConnectionLoss(refresh))

  const updatePrices = throttle(
    updateIntervalsMs.prices,
    ({ symbol, usdRate, close, feePercent }: Ticker) => {
      // Compared again, since the pair may have changed by the time a throttled call runs.
      if (symbol !== pair.value) return
      // The rate holds for hours, so tickers may leave it out.
      show({ last: usdRate, mark: close, funding: feePercent ?? prices.value?.funding })
      // Only fills a gap: if no loaded prices have arrived yet, the first ticker stands in for
      // them, and later tickers don't replace it.
      loadedPrices.value ??= prices.value
    },
  )
  const segment = marketSegment[market]
  const { isLive } = useTopic<Ticker>(market, topics.thumb(segment), (ticker) => {
    // Filtered before the throttle, so that tickers of other pairs don't use up its turns.
    if (ticker.symbol === pair.value) updatePrices(ticker)
  })
  useTopic<OrderBookSide>(market, () => topics.tradePlate(segment, pair.value), updateSide)

  const { isOpen, left } = useOpening(
    () => (terms.value && opensAt(terms.value)) ?? 0,
    () => load.refresh(),
  )

  return {
    market,
    pair,
    terms,
    prices,
    loadedPrices,
    book,
    priceScale: computed(() => terms.value?.priceScale ?? tickers.ticker(pair.value)?.priceScale ?? 2),
    isCurrent,
    /** Missing prices count as live. */
    isLive: computed(() => isLive.value && (isCurrent.value || !prices.value || !isOpen.value)),
    isOpen,
    left,
    load,
  }
}

export type TradedPair<Terms extends { priceScale: number } = { priceScale: number }> = ReturnType<
  typeof useTradedPair<Terms>
>
