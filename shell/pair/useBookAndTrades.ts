/*
 * Collects a pair's order book and trades from requests and live updates, and shows them at most
 * once per interval. Updates go to plain variables at once; the throttled functions copy the
 * latest values into the refs that the page reads.
 */
import { throttle } from '@common/async/throttle'
import type { LatestTrade, OrderBook, OrderBookSide } from '@common/records/markets'
import { shallowRef } from 'vue'
import type { Book } from './orderBook'
import { mergeTrades, prependTrades } from './trades'

export function useBookAndTrades(intervalMs = 250) {
  /** `undefined` until both sides are known. */
  const book = shallowRef<Book>()
  const trades = shallowRef<readonly LatestTrade[]>()
  let latestBook: Partial<Book> = {}
  let latestTrades: readonly LatestTrade[] | undefined

  const showBook = throttle(intervalMs, () => {
    // Read when the throttled function runs, so a delayed run after `clear` finds an empty book
    // instead of the old one.
    const { bids, asks } = latestBook
    book.value = bids && asks && { bids, asks }
  })
  const showTrades = throttle(intervalMs, () => (trades.value = latestTrades))

  return {
    book,
    trades,

    /** A failed request keeps the current book, or leaves an empty one for live orders. */
    setBook(loaded?: OrderBook) {
      latestBook = loaded
        ? { bids: loaded.bid.items, asks: loaded.ask.items }
        : { bids: latestBook.bids ?? [], asks: latestBook.asks ?? [] }
      showBook()
    },
    updateSide({ direction, items }: OrderBookSide) {
      // A live update replaces the whole side and leaves the other as it was.
      latestBook = { ...latestBook, [direction === 'BUY' ? 'bids' : 'asks']: items }
      showBook()
    },
    setTrades(loaded: readonly LatestTrade[] = []) {
      // Live trades may arrive before the requested list, so they are merged in rather than
      // overwritten. Without a loaded list, they remain.
      latestTrades = mergeTrades(loaded, latestTrades ?? [])
      showTrades()
    },
    addTrades(newTrades: readonly LatestTrade[]) {
      latestTrades = prependTrades(latestTrades ?? [], newTrades)
      showTrades()
    },
    clear() {
      latestBook = {}
      book.value = undefined
      trades.value = latestTrades = undefined
    },
  }
}
