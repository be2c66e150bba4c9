import type { NewSpotOrder } from '@common/backend/orders'
import type { Pair } from '@common/records/markets'
import { type Entry, limit } from './entry'
import type { Summary } from './summary'

/** An order as it was confirmed. Prices that move on change nothing in it. */
export interface Order {
  symbol: Pair
  entry: Entry
  summary: Summary
  couponNo?: string
}

/** Who buys at the market says what he spends, everybody else how much of the coin he wants to trade. */
export const newOrder = ({ symbol, entry, summary, couponNo }: Order): NewSpotOrder => ({
  symbol,
  price: entry.kind === limit ? summary.price.toString() : 0,
  amount: (entry.kind !== limit && entry.side === 'BUY' ? summary.value : summary.quantity).toString(),
  type: entry.kind === limit ? 'LIMIT_PRICE' : 'MARKET_PRICE',
  direction: entry.side,
  couponNo,
})
