import { contracts, type ContractStart } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import { lineOf, topics } from '@common/backend/markets'
import { latest } from '@common/latest'
import type { Pair, Thumb, TradePlateSide } from '@common/records/markets'
import { throttle } from '@common/throttle'
import { computed, onScopeDispose, shallowRef, watch, type Ref } from 'vue'
import { useSymbolStore } from '../../markets/symbol'
import { useDealings } from '../../pair/useDealings'
import { useOpening } from '../../pair/useOpening'
import { usePageShown } from '../../live/usePageShown'
import { useTopic } from '../../live/useTopic'
import { onReturn } from '../../live/ways'
import { call } from '../../requests/exchange'

/** In USDT. */
export interface Prices {
  last: number
  mark: number
}

/** How often, in ms, prices and books change before somebody's eyes. */
const pauses = { prices: 1000, book: 500 }

/** Contracts as they were seen last: whoever comes back to one sees it at once. */
const known = new Map<Pair, ContractStart>()

const line = lineOf.contract

/** The contract on a pair: its terms, prices and order book, kept up to date while the page is shown. */
export function useContractMarket(pair: Readonly<Ref<Pair>>) {
  const isShown = usePageShown()
  const { contract: tickers } = useSymbolStore()
  const { buySellData: book, setBook, takeBook, clear } = useDealings(pauses.book)
  const terms = shallowRef<ContractStart>()
  const prices = shallowRef<Prices>()

  const next = latest(() => pair.value)
  async function load(): Promise<void> {
    const isWanted = next()
    const answer = await call(contracts.start, { symbol: pair.value })
    if (!isWanted() || !succeeded(answer) || !answer.data) return
    const { price, close, orderBook } = answer.data
    known.set(pair.value, answer.data)
    terms.value = answer.data
    prices.value = { last: price, mark: close }
    setBook({ bid: { items: orderBook.bid }, ask: { items: orderBook.ask } })
  }

  /** Nothing of one pair ever stands under the name of another. */
  function turnTo(next: Pair): void {
    clear()
    terms.value = known.get(next)
    const ticker = tickers.ticker(next)
    prices.value = ticker && { last: ticker.usdRate, mark: ticker.close }
  }
  watch(pair, turnTo, { immediate: true, flush: 'sync' })
  watch([pair, isShown], () => void (isShown.value && load()), { immediate: true })
  onScopeDispose(onReturn(() => void (isShown.value && load())))

  const takePrices = throttle(pauses.prices, ({ symbol, usdRate, close }: Thumb) => {
    if (symbol === pair.value) prices.value = { last: usdRate, mark: close }
  })
  const { isLive } = useTopic<Thumb>('contract', topics.thumb(line), (ticker) => {
    if (ticker.symbol === pair.value) takePrices(ticker)
  })
  useTopic<TradePlateSide>('contract', () => topics.tradePlate(line, pair.value), takeBook)

  const { isOpen, left } = useOpening(() => terms.value?.openTime ?? 0, load)

  return {
    /** Nothing until the exchange has told them; orders wait for them. */
    terms,
    prices,
    book,
    priceScale: computed(() => terms.value?.priceScale ?? tickers.ticker(pair.value)?.priceScale ?? 2),
    /** Do the prices still move? */
    isLive,
    /** Trading may not have begun; `left` counts down to it. */
    isOpen,
    left,
    load,
  }
}
