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
  /** What longs pay shorts next for a contract, as a fraction. */
  funding?: number
}

interface Told {
  prices?: Prices
  book?: OrderBook
}

interface How<Terms> {
  /** Asks about a pair: for its terms, or why there are none, and for what it tells as soon as it comes. */
  ask(pair: Pair, tell: (told: Told) => void): Promise<Envelope<Terms>>
  /** When trading begins, in ms. */
  opensAt(terms: Terms): number | undefined
}

/** How often, in ms, prices and books change before the trader's eyes. */
const pauses = { prices: 1000, spot: 300, contract: 500 }

/** Terms as they were seen last: a trader who comes back to a pair sees them at once. */
const known = { spot: new Map<Pair, unknown>(), contract: new Map<Pair, unknown>() }

/** The pair on a trading tab: its terms, prices and order book, kept up to date while the page is shown. */
export function useTradedPair<Terms extends { priceScale: number }>(
  market: Market,
  pair: Readonly<Ref<Pair>>,
  { ask, opensAt }: How<Terms>,
) {
  const { isShown } = usePage()
  const tickers = useSymbolStore()[market]
  const { buySellData: book, setBook, updateSide, clear } = useBookAndTrades(pauses[market])
  const terms = shallowRef<Terms>()
  const prices = shallowRef<Prices>()
  /** As the exchange has told them since the page was shown, and not as they were seen last. */
  const asked = shallowRef<Prices>()
  /** Are the prices those of now, and not ones that the app remembers? */
  const isCurrent = shallowRef(false)
  let heardAt = -Infinity

  function show(news: Prices): void {
    prices.value = news
    heardAt = monotonicNow()
    isCurrent.value = true
  }

  /** Nothing of one pair ever stands under the name of another. */
  function turnTo(next: Pair): void {
    clear()
    terms.value = known[market].get(next) as Terms | undefined
    const ticker = tickers.ticker(next)
    prices.value = ticker && { last: ticker.usdRate, mark: ticker.close }
    asked.value = undefined
    isCurrent.value = tickers.isFresh(next)
    heardAt = isCurrent.value ? monotonicNow() : -Infinity
  }
  watch(pair, turnTo, { immediate: true, flush: 'sync' })

  const next = staleGuard(() => pair.value)
  const load = useAsyncData(
    async () => {
      const symbol = pair.value
      const isWanted = next()
      const answer = await ask(symbol, (news) => {
        if (!isWanted()) return
        if (news.prices) show((asked.value = news.prices))
        if (news.book) setBook(news.book)
      })
      if (!isWanted()) return false
      if (succeeded(answer) && answer.data) known[market].set(symbol, (terms.value = answer.data))
      return answer
    },
    () => pair.value,
  )
  function renew(): void {
    if (!isShown() || load.state !== 'there') return
    asked.value = undefined
    isCurrent.value = monotonicNow() - heardAt < shortBackgroundMs
    void load.renew()
  }
  watch(isShown, renew)
  onScopeDispose(onConnectionLoss(renew))

  const takePrices = throttle(pauses.prices, ({ symbol, usdRate, close, feePercent }: Ticker) => {
    if (symbol !== pair.value) return
    // Its rate holds for hours: a ticker may leave it out.
    show({ last: usdRate, mark: close, funding: feePercent ?? prices.value?.funding })
    asked.value ??= prices.value
  })
  const line = marketSegment[market]
  const { isLive } = useTopic<Ticker>(market, topics.thumb(line), (ticker) => {
    if (ticker.symbol === pair.value) takePrices(ticker)
  })
  useTopic<OrderBookSide>(market, () => topics.tradePlate(line, pair.value), updateSide)

  const { isOpen, left } = useOpening(
    () => (terms.value && opensAt(terms.value)) ?? 0,
    () => load.renew(),
  )

  return {
    market,
    pair,
    /** Nothing until the exchange has told them; orders wait for them. */
    terms,
    prices,
    asked,
    book,
    priceScale: computed(() => terms.value?.priceScale ?? tickers.ticker(pair.value)?.priceScale ?? 2),
    isCurrent,
    /** Do the prices still move? Where there are none yet, none can be old. */
    isLive: computed(() => isLive.value && (isCurrent.value || !prices.value || !isOpen.value)),
    /** Trading may not have begun; `left` counts down to it. */
    isOpen,
    left,
    load,
  }
}

export type TradedPair<Terms extends { priceScale: number } = { priceScale: number }> = ReturnType<
  typeof useTradedPair<Terms>
>
