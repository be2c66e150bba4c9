import type { NewSpotOrder } from '@common/backend/orders'
import type { Decimal } from '@common/numbers/decimal'
import type { Pair } from '@common/records/markets'
import type { ConfirmedOrder } from '../order'
import { type Entry, limit } from './entry'
import type { Summary } from './summary'

export interface Order extends ConfirmedOrder {
  symbol: Pair
  entry: Entry
  sums: Summary
}

/** What an order takes from the account or brings to it: at a limit, its rounded quantity at its price. */
export const totalOf = ({ entry, sums }: Pick<Order, 'entry' | 'sums'>): Decimal =>
  entry.kind === limit ? sums.quantity.times(sums.price) : sums.value

/** Who buys at the market says what he spends, everybody else how much of the coin he wants to trade. */
export const newOrder = ({ symbol, entry, sums, couponNo }: Order): NewSpotOrder => ({
  symbol,
  price: entry.kind === limit ? sums.price.toString() : 0,
  amount: (entry.kind !== limit && entry.side === 'BUY' ? sums.value : sums.quantity).toString(),
  type: entry.kind === limit ? 'LIMIT_PRICE' : 'MARKET_PRICE',
  direction: entry.side,
  couponNo,
})
