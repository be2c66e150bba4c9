import { throttle } from '@common/async/throttle'
import type { LatestTrade, OrderBook, OrderBookSide } from '@common/records/markets'
import { shallowRef } from 'vue'
import type { Book } from './orderBook'
import { mergeTrades, prependTrades } from './trades'

/** The order book and latest trades of one pair, loaded first and then updated live, at most every `intervalMs`. */
export function useBookAndTrades(intervalMs = 250) {
  /** `undefined` until both sides are known. */
  const buySellData = shallowRef<Book>()
  const tradeList = shallowRef<readonly LatestTrade[]>()
  let book: Partial<Book> = {}
  let trades: readonly LatestTrade[] | undefined

  const showBook = throttle(intervalMs, () => {
    const { bids, asks } = book
    buySellData.value = bids && asks && { bids, asks }
  })
  const showTrades = throttle(intervalMs, () => (tradeList.value = trades))

  return {
    buySellData,
    tradeList,

    /** A failed request keeps the current book, or leaves an empty one for live orders. */
    setBook(plate?: OrderBook) {
      book = plate
        ? { bids: plate.bid.items, asks: plate.ask.items }
        : { bids: book.bids ?? [], asks: book.asks ?? [] }
      showBook()
    },
    updateSide({ direction, items }: OrderBookSide) {
      book = direction === 'BUY' ? { ...book, bids: items } : { ...book, asks: items }
      showBook()
    },
    setTrades(loaded: readonly LatestTrade[] = []) {
      trades = mergeTrades(loaded, trades ?? [])
      showTrades()
    },
    addTrades(newTrades: readonly LatestTrade[]) {
      trades = prependTrades(trades ?? [], newTrades)
      showTrades()
    },
    /** Called before another pair is shown. */
    clear() {
      book = {}
      buySellData.value = undefined
      tradeList.value = trades = undefined
    },
  }
}
