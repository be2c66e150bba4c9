import { throttle } from '@common/async/throttle'
import type { LatestTrade, OrderBook, OrderBookSide } from '@common/records/markets'
import { shallowRef } from 'vue'
import type { Book } from './orderBook'
import { mergeTrades, prependTrades } from './trades'

/**
 * Order book and latest trades of one pair at a time: what was asked for, kept up to date by what is heard. They change
 * faster than anybody reads, so what is shown changes at most every `delay` ms.
 */
export function useBookAndTrades(pause = 250) {
  /** Nothing until both sides are known. */
  const buySellData = shallowRef<Book>()
  const tradeList = shallowRef<readonly LatestTrade[]>()
  let book: Partial<Book> = {}
  let trades: readonly LatestTrade[] | undefined

  const showBook = throttle(pause, () => {
    const { bids, asks } = book
    buySellData.value = bids && asks && { bids, asks }
  })
  const showTrades = throttle(pause, () => (tradeList.value = trades))

  return {
    buySellData,
    tradeList,

    /** A refusal leaves what is there, and where there is nothing an empty book that live orders fill. */
    setBook(plate?: OrderBook) {
      book = plate
        ? { bids: plate.bid.items, asks: plate.ask.items }
        : { bids: book.bids ?? [], asks: book.asks ?? [] }
      showBook()
    },
    takeBook({ direction, items }: OrderBookSide) {
      book = direction === 'BUY' ? { ...book, bids: items } : { ...book, asks: items }
      showBook()
    },
    setTrades(asked: readonly LatestTrade[] = []) {
      trades = mergeTrades(asked, trades ?? [])
      showTrades()
    },
    takeTrades(news: readonly LatestTrade[]) {
      trades = prependTrades(trades ?? [], news)
      showTrades()
    },
    /** Nothing of one pair ever stands under the name of another. */
    clear() {
      book = {}
      buySellData.value = undefined
      tradeList.value = trades = undefined
    },
  }
}
