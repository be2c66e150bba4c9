import type { Decimal } from 'decimal.js'
import { toDecimal, zero } from '../../money/amounts'

export interface PositionRisk {
  isLong: boolean
  /** In the base coin. */
  quantity: Decimal
  openPrice: Decimal
  /** The share of its value to keep as maintenance margin and closing fee. */
  reserve: Decimal
}

function spareProfit({ isLong, quantity, openPrice, reserve }: PositionRisk, price: Decimal): Decimal {
  const profit = isLong ? price.minus(openPrice) : openPrice.minus(price)
  return profit.minus(price.times(reserve)).times(quantity)
}

/** What positions with a shared margin can still lose before they are liquidated. */
export const spareMargin = (
  margin: Decimal,
  positions: readonly { risk: PositionRisk; price: Decimal }[],
): Decimal => positions.reduce((left, { risk, price }) => left.plus(spareProfit(risk, price)), margin)

export interface PriceLevel {
  price: Decimal
  isRise: boolean
}

/** The change of the spare margin for each USDT that the price rises. */
const spareMarginSlope = (positions: readonly PositionRisk[]): Decimal =>
  positions.reduce(
    (slope, { isLong, quantity, reserve }) =>
      slope.plus(quantity.times(toDecimal(isLong ? 1 : -1).minus(reserve))),
    zero,
  )

const levelAt = (price: Decimal, slope: Decimal): PriceLevel | undefined =>
  price.greaterThan(0) ? { price, isRise: slope.isNegative() } : undefined

export function liquidationPrice(
  margin: Decimal,
  positions: readonly PositionRisk[],
): PriceLevel | undefined {
  const slope = spareMarginSlope(positions)
  const marginAtZero = spareMargin(
    margin,
    positions.map((risk) => ({ risk, price: zero })),
  )
  return slope.isZero() ? undefined : levelAt(marginAtZero.div(slope.negated()), slope)
}

export function priceAfterLosing(
  loss: Decimal,
  price: Decimal,
  positions: readonly PositionRisk[],
): PriceLevel | undefined {
  const slope = spareMarginSlope(positions)
  return slope.isZero() ? undefined : levelAt(price.minus(loss.div(slope)), slope)
}

/** At least a quarter of the difference between margin and reserve remains. Both are shares of the value. */
export function worstOpenPrice(
  isLong: boolean,
  markPrice: Decimal,
  margin: Decimal,
  reserve: Decimal,
): Decimal {
  const remainingMargin = reserve.plus(margin.minus(reserve).div(4))
  if (!isLong) return markPrice.times(remainingMargin.plus(1)).div(margin.plus(1))
  // Without leverage a long can't lose more than its margin.
  return margin.lessThan(1)
    ? markPrice.times(toDecimal(1).minus(remainingMargin)).div(toDecimal(1).minus(margin))
    : toDecimal(Infinity)
}
