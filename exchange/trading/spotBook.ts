import type { BookRow, Side, OrderBook } from '@common/records/markets'
import type { Decimal } from 'decimal.js'
import { remainingAt } from './spotOrder'
import type { SpotOrder } from './spotOrder'

export type LimitOrder = SpotOrder & { readonly limit: Decimal }
export const hasLimit = (order: SpotOrder): order is LimitOrder => order.limit !== undefined

/** By best price, then by age. */
export class SpotBook {
  private readonly sides: Record<Side, LimitOrder[]> = { BUY: [], SELL: [] }

  add(order: LimitOrder): void {
    const orders = this.sides[order.side]
    let [from, until] = [0, orders.length]
    while (from < until) {
      const middle = (from + until) >> 1
      const other = orders[middle]
      if (other && !isBetter(order.side, order.limit, other.limit)) from = middle + 1
      else until = middle
    }
    orders.splice(from, 0, order)
  }

  remove(order: SpotOrder): void {
    const index = this.sides[order.side].findIndex((candidate) => candidate === order)
    if (index >= 0) this.sides[order.side].splice(index, 1)
  }

  best(side: Side): LimitOrder | undefined {
    return this.sides[side][0]
  }

  ordersReachedBy(side: Side, price: Decimal): LimitOrder[] {
    const end = this.sides[side].findIndex(({ limit }) => isBetter(side, price, limit))
    return end < 0 ? [...this.sides[side]] : this.sides[side].slice(0, end)
  }

  toOrderBook(): OrderBook {
    return { bid: { items: toBookRows(this.sides.BUY) }, ask: { items: toBookRows(this.sides.SELL) } }
  }
}

export const isBetter = (side: Side, price: Decimal, otherPrice: Decimal) =>
  side === 'BUY' ? price.greaterThan(otherPrice) : price.lessThan(otherPrice)

/** Deeper rows are never shown. */
const maxRows = 200

const toBookRows = (orders: LimitOrder[]): BookRow[] =>
  orders.slice(0, maxRows).map((order) => ({
    price: order.limit.toNumber(),
    amount: remainingAt(order, order.limit).toNumber(),
  }))
