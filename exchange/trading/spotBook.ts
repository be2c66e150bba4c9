import type { BookRow, Side, TradePlate } from '@common/records/markets'
import type { Decimal } from 'decimal.js'
import { leftAt } from './spotOrder'
import type { SpotOrder } from './spotOrder'

export type LimitOrder = SpotOrder & { readonly limit: Decimal }
export const hasLimit = (order: SpotOrder): order is LimitOrder => order.limit !== undefined

/** Members' orders that wait in one pair: on each side the best price first, and at one price the oldest. */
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
    const place = this.sides[order.side].findIndex((each) => each === order)
    if (place >= 0) this.sides[order.side].splice(place, 1)
  }

  best(side: Side): LimitOrder | undefined {
    return this.sides[side][0]
  }

  /** The orders of a side that take a price, or a worse one for them. */
  reached(side: Side, price: Decimal): LimitOrder[] {
    const end = this.sides[side].findIndex(({ limit }) => isBetter(side, price, limit))
    return end < 0 ? [...this.sides[side]] : this.sides[side].slice(0, end)
  }

  rows(): TradePlate {
    return { bid: { items: rowsOf(this.sides.BUY) }, ask: { items: rowsOf(this.sides.SELL) } }
  }
}

/** Is an order of this side with the first price served before one with the second? */
export const isBetter = (side: Side, price: Decimal, than: Decimal) =>
  side === 'BUY' ? price.greaterThan(than) : price.lessThan(than)

/** Deeper ones are in nobody's view. */
const mostRows = 200

const rowsOf = (orders: LimitOrder[]): BookRow[] =>
  orders.slice(0, mostRows).map((order) => ({
    price: order.limit.toNumber(),
    amount: leftAt(order, order.limit).toNumber(),
  }))
