import type { NewSpotOrder } from '@common/backend/orders'
import type { Decimal } from '@common/numbers/decimal'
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

/** What an order takes from the account or brings to it: at a limit, its rounded quantity at its price. */
export const totalOf = ({ entry, summary }: Pick<Order, 'entry' | 'summary'>): Decimal =>
  entry.kind === limit ? summary.quantity.times(summary.price) : summary.value

/** Who buys at the market says what he spends, everybody else how much of the coin he wants to trade. */
export const newOrder = ({ symbol, entry, summary, couponNo }: Order): NewSpotOrder => ({
  symbol,
  price: entry.kind === limit ? summary.price.toString() : 0,
  amount: (entry.kind !== limit && entry.side === 'BUY' ? summary.value : summary.quantity).toString(),
  type: entry.kind === limit ? 'LIMIT_PRICE' : 'MARKET_PRICE',
  direction: entry.side,
  couponNo,
})
