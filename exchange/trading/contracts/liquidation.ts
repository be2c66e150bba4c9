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

/** What positions of one contract gain beyond their reserves with every USDT that its price rises. */
const slopeOf = (positions: readonly Exposure[]): Decimal =>
  positions.reduce(
    (slope, { long, quantity, reserve }) => slope.plus(quantity.times(exact(long ? 1 : -1).minus(reserve))),
    nothing,
  )

const dangerAt = (price: Decimal, slope: Decimal): Danger | undefined =>
  price.greaterThan(0) ? { price, rises: slope.isNegative() } : undefined

/** Where the positions of one contract have lost so much margin that they are liquidated. */
export function liquidationPrice(margin: Decimal, positions: readonly Exposure[]): Danger | undefined {
  const slope = slopeOf(positions)
  const atNothing = spare(
    margin,
    positions.map((of) => ({ of, price: nothing })),
  )
  return slope.isZero() ? undefined : dangerAt(atNothing.div(slope.negated()), slope)
}

/** Where the positions of one contract have lost so much, seen from their present price. */
export function priceAfterLosing(
  loss: Decimal,
  price: Decimal,
  positions: readonly Exposure[],
): Danger | undefined {
  const slope = slopeOf(positions)
  return slope.isZero() ? undefined : dangerAt(price.minus(loss.div(slope)), slope)
}

/**
 * The worst price to open at with a margin, which is a part of the value, as the reserve is. A quarter of what lies between
 * the two is still there afterwards.
 */
export function worstOpening(long: boolean, markPrice: Decimal, margin: Decimal, reserve: Decimal): Decimal {
  const kept = reserve.plus(margin.minus(reserve).div(4))
  if (!long) return markPrice.times(kept.plus(1)).div(margin.plus(1))
  // Nobody can lose more than everything.
  return margin.lessThan(1)
    ? markPrice.times(exact(1).minus(kept)).div(exact(1).minus(margin))
    : exact(Infinity)
}
