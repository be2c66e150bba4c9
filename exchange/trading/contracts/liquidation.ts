import type { Decimal } from 'decimal.js'
import { exact, nothing } from '../../money/amounts'

/** A position as far as its risk goes. */
export interface Exposure {
  long: boolean
  /** In the base coin. */
  quantity: Decimal
  openPrice: Decimal
  markPrice: Decimal
  /** What has to be left of its value: the maintenance margin, and the fee of closing. */
  reserve: Decimal
}

/** The result of a position, less what has to be left. A straight line: so much at a price of 0, and so much for each USDT. */
function lineOf({ long, quantity, openPrice, reserve }: Exposure): { start: Decimal; rise: Decimal } {
  const way = long ? 1 : -1
  return {
    start: openPrice.times(quantity).times(-way),
    rise: quantity.times(exact(way).minus(reserve)),
  }
}

const sum = (amounts: Decimal[]) => amounts.reduce((total, amount) => total.plus(amount), nothing)

/** What positions that stand for each other can still lose. At nothing they are liquidated. */
export const spare = (margin: Decimal, positions: readonly Exposure[]): Decimal =>
  positions.reduce((left, position) => {
    const { start, rise } = lineOf(position)
    return left.plus(start).plus(rise.times(position.markPrice))
  }, margin)

/**
 * The mark price at which the positions of one contract are liquidated, with `margin` to lose. It falls to that price
 * when it lies below, and rises to it when it lies above. No price: nothing, or less than nothing.
 */
export function liquidationPrice(margin: Decimal, positions: readonly Exposure[]): Decimal {
  const lines = positions.map(lineOf)
  const rise = sum(lines.map((line) => line.rise))
  return rise.isZero() ? nothing : margin.plus(sum(lines.map(({ start }) => start))).div(rise.negated())
}
