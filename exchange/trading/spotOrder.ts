import type { Pair, Side, SpotSymbol } from '@common/records/markets'
import type { SpotOrder as OrderRecord, SpotOrderStatus } from '@common/records/orders'
import { Decimal } from 'decimal.js'
import { spotFeeRate } from '../markets/terms'
import { toDecimal, zero, toWireAmount } from '../money/amounts'
import type { Coupon } from '../money/coupons'

const feeRate = toDecimal(spotFeeRate)
const feeDecimals = 8

export interface Fill {
  readonly price: Decimal
  /** In the base coin. */
  readonly amount: Decimal
  readonly time: number
  /** In the received coin. */
  readonly fee: Decimal
  readonly paidByCoupon: Decimal
}

export interface SpotOrder {
  readonly id: string
  readonly member: number
  readonly pair: Pair
  readonly terms: SpotSymbol
  readonly side: Side
  readonly limit?: Decimal
  /** In the base coin. For a market buy, the amount to spend in the quote coin. */
  readonly amount: Decimal
  readonly coupon?: Coupon
  readonly placedAt: number
  status: SpotOrderStatus
  endedAt?: number
  readonly fills: Fill[]
  /** Traded amount in the base coin, and its value in the quote coin. */
  filled: Decimal
  value: Decimal
}

export const isOpen = ({ status }: SpotOrder) => status === 'TRADING' || status === 'SOME'

export function remainingAt(order: SpotOrder, price: Decimal): Decimal {
  const { amount, filled, value, terms } = order
  return isMarketBuy(order)
    ? amount.minus(value).div(price).toDecimalPlaces(terms.coinScale)
    : amount.minus(filled)
}

export const isMarketBuy = ({ side, limit }: Pick<SpotOrder, 'side' | 'limit'>) => side === 'BUY' && !limit

/** The coin to pay with, and the maximum that the open part still needs. */
export function requiredFunds(
  order: Pick<SpotOrder, 'side' | 'limit' | 'amount' | 'filled' | 'value' | 'terms'>,
) {
  const { side, limit, amount, filled, value, terms } = order
  if (side === 'SELL') return { coin: terms.coinSymbol, amount: amount.minus(filled) }
  const remaining = limit ? amount.minus(filled).times(limit) : amount.minus(value)
  return { coin: terms.baseSymbol, amount: remaining }
}

export const feeOf = (side: Side, price: Decimal, amount: Decimal): Decimal =>
  (side === 'BUY' ? amount : amount.times(price)).times(feeRate).toDecimalPlaces(feeDecimals)

export const lastChange = ({ fills, endedAt, placedAt }: SpotOrder) =>
  fills.at(-1)?.time ?? endedAt ?? placedAt

export function orderRecord(order: SpotOrder): OrderRecord {
  const { id, pair, terms, side, limit, amount, placedAt, status, endedAt, fills, filled, value } = order
  const { coinSymbol, baseSymbol, priceScale, coinScale } = terms
  // Rounded up beyond the displayed decimals, so that price times amount gives the value again.
  const average = filled.isZero() ? zero : value.div(filled).toDecimalPlaces(priceScale + 8, Decimal.ROUND_UP)
  const sum = (amountOf: (fill: Fill) => Decimal) =>
    toWireAmount(fills.reduce((total, fill) => total.plus(amountOf(fill)), zero))
  return {
    orderId: id,
    entrustNum: id,
    symbol: pair,
    coinSymbol,
    baseSymbol,
    priceScale,
    coinScale,
    direction: side,
    type: limit ? 'LIMIT_PRICE' : 'MARKET_PRICE',
    status,
    price: toWireAmount(limit ?? zero),
    avgPrice: toWireAmount(average),
    amount: toWireAmount(amount),
    tradedAmount: toWireAmount(filled),
    fee: sum((fill) => fill.fee),
    deductionFee: sum((fill) => fill.paidByCoupon),
    time: placedAt,
    ...(endedAt && { completedTime: endedAt }),
    detail: fills.map((fill) => ({
      price: toWireAmount(fill.price),
      amount: toWireAmount(fill.amount),
      time: fill.time,
      deductionFee: toWireAmount(fill.paidByCoupon),
    })),
  }
}
