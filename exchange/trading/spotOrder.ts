import type { Pair, Side, SpotSymbol } from '@common/records/markets'
import type { SpotOrder as OrderRecord, SpotOrderStatus } from '@common/records/orders'
import { Decimal } from 'decimal.js'
import { spotFeeRate } from '../markets/terms'
import { exact, nothing, onWire } from '../money/amounts'
import type { Coupon } from '../money/coupons'

/** Of what is bought, or of what a sale brings. */
const feeRate = exact(spotFeeRate)
const feeDecimals = 8

export interface Fill {
  readonly price: Decimal
  /** In the base coin. */
  readonly amount: Decimal
  readonly time: number
  /** In the coin that the order brings. */
  readonly fee: Decimal
  readonly paidByCoupon: Decimal
}

export interface SpotOrder {
  readonly id: string
  readonly member: number
  readonly pair: Pair
  readonly terms: SpotSymbol
  readonly side: Side
  /** Nothing for an order at the market. */
  readonly limit?: Decimal
  /** In the base coin; what a buy at the market may spend, in the quote coin. */
  readonly amount: Decimal
  readonly coupon?: Coupon
  readonly placedAt: number
  status: SpotOrderStatus
  endedAt?: number
  readonly fills: Fill[]
  /** Base coin that has changed hands, and quote coin that went the other way. */
  filled: Decimal
  value: Decimal
}

export const isOpen = ({ status }: SpotOrder) => status === 'TRADING' || status === 'SOME'

/** What the order can still buy or sell at a price. */
export function leftAt(order: SpotOrder, price: Decimal): Decimal {
  const { amount, filled, value, terms } = order
  return spendsAtMarket(order)
    ? amount.minus(value).div(price).toDecimalPlaces(terms.coinScale)
    : amount.minus(filled)
}

export const spendsAtMarket = ({ side, limit }: Pick<SpotOrder, 'side' | 'limit'>) => side === 'BUY' && !limit

/** The coin that the order gives, and how much of it its open part can still need. */
export function needs(order: Pick<SpotOrder, 'side' | 'limit' | 'amount' | 'filled' | 'value' | 'terms'>) {
  const { side, limit, amount, filled, value, terms } = order
  if (side === 'SELL') return { coin: terms.coinSymbol, amount: amount.minus(filled) }
  const left = limit ? amount.minus(filled).times(limit) : amount.minus(value)
  return { coin: terms.baseSymbol, amount: left }
}

export const feeOf = (side: Side, price: Decimal, amount: Decimal): Decimal =>
  (side === 'BUY' ? amount : amount.times(price)).times(feeRate).toDecimalPlaces(feeDecimals)

/** When the order last changed hands, or ended. */
export const lastChange = ({ fills, endedAt, placedAt }: SpotOrder) =>
  fills.at(-1)?.time ?? endedAt ?? placedAt

export function orderRecord(order: SpotOrder): OrderRecord {
  const { id, pair, terms, side, limit, amount, placedAt, status, endedAt, fills, filled, value } = order
  const { coinSymbol, baseSymbol, priceScale, coinScale } = terms
  // Rounded up far behind the point, so that it gives the value again when it is multiplied and cut.
  const average = filled.isZero()
    ? nothing
    : value.div(filled).toDecimalPlaces(priceScale + 8, Decimal.ROUND_UP)
  const sum = (of: (fill: Fill) => Decimal) =>
    onWire(fills.reduce((all, fill) => all.plus(of(fill)), nothing))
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
    price: onWire(limit ?? nothing),
    avgPrice: onWire(average),
    amount: onWire(amount),
    tradedAmount: onWire(filled),
    fee: sum((fill) => fill.fee),
    deductionFee: sum((fill) => fill.paidByCoupon),
    time: placedAt,
    ...(endedAt && { completedTime: endedAt }),
    detail: fills.map(({ price, amount: bought, time, paidByCoupon }) => ({
      price: onWire(price),
      amount: onWire(bought),
      time,
      deductionFee: onWire(paidByCoupon),
    })),
  }
}
