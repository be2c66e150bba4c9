import type { NewSpotOrder } from '@common/backend/orders'
import type { Decimal } from '@common/numbers/decimal'
import type { Pair, SpotSymbol } from '@common/records/markets'
import { limitOrder, type ConfirmedOrder } from '../order'
import { byQuantity, byValue, type OrderDraft, type SpotUnit } from './draft'
import { roundValue, type Summary } from './summary'

export interface Order extends ConfirmedOrder {
  symbol: Pair
  draft: OrderDraft
  values: Summary
}

/** The order's total in the quote coin. For limit orders, the rounded quantity times the price. */
export const orderTotal = ({ draft, values }: Pick<Order, 'draft' | 'values'>): Decimal =>
  draft.kind === limitOrder ? values.quantity.times(values.price) : values.value

/** The total if it differs from the entered value: quantities are rounded to whole steps. */
export function differingTotal(order: Pick<Order, 'draft' | 'values'>): Decimal | undefined {
  const total = orderTotal(order)
  return roundValue(total).equals(order.values.value) ? undefined : total
}

export const sentUnit = ({ kind, side }: Pick<OrderDraft, 'kind' | 'side'>): SpotUnit =>
  kind !== limitOrder && side === 'BUY' ? byValue : byQuantity

/** The estimated quantity or value that a market order brings; `undefined` without a price. */
export function estimateGain(
  { draft, values }: Pick<Order, 'draft' | 'values'>,
  coinScale: number,
): Decimal | undefined {
  const { price, quantity, value } = values
  if (price.isZero()) return undefined
  return sentUnit(draft) === byValue
    ? value.div(price).toDecimalPlaces(coinScale)
    : roundValue(quantity.times(price))
}

/** In the received coin; `undefined` if the price or rate is unknown. */
export function estimateFee(
  order: Pick<Order, 'draft' | 'values'>,
  { coinScale, fee }: Pick<SpotSymbol, 'coinScale' | 'fee'>,
): Decimal | undefined {
  const limitGain = order.draft.side === 'BUY' ? order.values.quantity : orderTotal(order)
  const gain = order.draft.kind === limitOrder ? limitGain : estimateGain(order, coinScale)
  return fee === undefined ? undefined : gain?.times(fee).toDecimalPlaces(8)
}

export const createOrder = ({ symbol, draft, values, couponNo }: Order): NewSpotOrder => ({
  symbol,
  price: draft.kind === limitOrder ? values.price.toString() : 0,
  amount: (sentUnit(draft) === byValue ? values.value : values.quantity).toString(),
  type: draft.kind === limitOrder ? 'LIMIT_PRICE' : 'MARKET_PRICE',
  direction: draft.side,
  couponNo,
})
