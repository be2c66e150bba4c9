import type { NewSpotOrder } from '@common/backend/orders'
import type { Decimal } from '@common/numbers/decimal'
import type { Pair, SpotSymbol } from '@common/records/markets'
import type { ConfirmedOrder } from '../order'
import { byQuantity, byValue, type Entry, limit, type SpotUnit } from './entry'
import { cutValue, type Summary } from './summary'

export interface Order extends ConfirmedOrder {
  symbol: Pair
  entry: Entry
  sums: Summary
}

/** What an order takes from the account or brings to it: at a limit, its rounded quantity at its price. */
export const totalOf = ({ entry, sums }: Pick<Order, 'entry' | 'sums'>): Decimal =>
  entry.kind === limit ? sums.quantity.times(sums.price) : sums.value

/** The same where it isn't the value that stands in the form: quantities come in whole steps of the coin. */
export function otherTotal(order: Pick<Order, 'entry' | 'sums'>): Decimal | undefined {
  const total = totalOf(order)
  return cutValue(total).equals(order.sums.value) ? undefined : total
}

/** A trader who buys at the market says what he spends, any other how much of the coin he wants to trade. */
export const sentUnit = ({ kind, side }: Pick<Entry, 'kind' | 'side'>): SpotUnit =>
  kind !== limit && side === 'BUY' ? byValue : byQuantity

/** What a spent value buys by today's price, or what a sold quantity is worth. Nothing while nobody knows a price. */
export function gainOf(
  { entry, sums }: Pick<Order, 'entry' | 'sums'>,
  coinScale: number,
): Decimal | undefined {
  const { price, quantity, value } = sums
  if (price.isZero()) return undefined
  return sentUnit(entry) === byValue
    ? value.div(price).toDecimalPlaces(coinScale)
    : cutValue(quantity.times(price))
}

/** What the exchange takes of the coin that the order brings. Nothing while the price or the rate isn't known. */
export function feeOf(
  order: Pick<Order, 'entry' | 'sums'>,
  { coinScale, fee }: Pick<SpotSymbol, 'coinScale' | 'fee'>,
): Decimal | undefined {
  const limited = order.entry.side === 'BUY' ? order.sums.quantity : totalOf(order)
  const gain = order.entry.kind === limit ? limited : gainOf(order, coinScale)
  return fee === undefined ? undefined : gain?.times(fee).toDecimalPlaces(8)
}

export const newOrder = ({ symbol, entry, sums, couponNo }: Order): NewSpotOrder => ({
  symbol,
  price: entry.kind === limit ? sums.price.toString() : 0,
  amount: (sentUnit(entry) === byValue ? sums.value : sums.quantity).toString(),
  type: entry.kind === limit ? 'LIMIT_PRICE' : 'MARKET_PRICE',
  direction: entry.side,
  couponNo,
})
