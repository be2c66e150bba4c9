import type { Decimal } from 'decimal.js'
import { exact, nothing } from '../../money/amounts'

/** A position as far as its risk goes. */
export interface Exposure {
  long: boolean
  /** In the base coin. */
  quantity: Decimal
  openPrice: Decimal
  /** The part of its value that has to be left: for maintenance, and for the fee of closing. */
  reserve: Decimal
}

/** How much more than its reserve a position has brought, or less, at a price. */
function beyondReserve({ long, quantity, openPrice, reserve }: Exposure, price: Decimal): Decimal {
  const profit = long ? price.minus(openPrice) : openPrice.minus(price)
  return profit.minus(price.times(reserve)).times(quantity)
}

/** What positions that share a margin can still lose. When nothing is left they are liquidated. */
export const spare = (margin: Decimal, positions: readonly { of: Exposure; price: Decimal }[]): Decimal =>
  positions.reduce((left, { of, price }) => left.plus(beyondReserve(of, price)), margin)

export interface Danger {
  price: Decimal
  /** The mark price has to rise to it; else it has to fall. */
  rises: boolean
}

/** Where the positions of one contract have lost so much margin that they are liquidated. */
export function liquidationPrice(margin: Decimal, positions: readonly Exposure[]): Danger | undefined {
  // All that they bring is a straight line: so much at a price of nothing, and so much for every USDT of the price.
  let start = margin
  let slope = nothing
  for (const { long, quantity, openPrice, reserve } of positions) {
    const cost = openPrice.times(quantity)
    start = long ? start.minus(cost) : start.plus(cost)
    slope = slope.plus(quantity.times(exact(long ? 1 : -1).minus(reserve)))
  }
  if (slope.isZero()) return undefined
  const price = start.div(slope.negated())
  return price.greaterThan(0) ? { price, rises: slope.isNegative() } : undefined
}
