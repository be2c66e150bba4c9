import type { Numeric, RoundingMode } from '@common/numbers'
import { toDecimal, Decimal } from '@common/numbers/decimal'

/**
 * A deal has two sides: a sum of money and a quantity of a coin. At a price each makes the other; without one neither
 * does. What is worked out is cut to `decimals`, or exact when none are given.
 */

type MaybeAmount = Numeric | null | undefined

function positivePrice(price: MaybeAmount): Decimal | undefined {
  const value = toDecimal(price)
  return value?.greaterThan(0) ? value : undefined
}

const round = (value: Decimal | undefined, decimals?: number, mode: RoundingMode = 1) =>
  decimals === undefined ? value : value?.toDecimalPlaces(decimals, mode)

/** How many coins a sum pays for. */
export function quantityFor(
  sum: MaybeAmount,
  price: MaybeAmount,
  decimals?: number,
  mode?: RoundingMode,
): Decimal | undefined {
  const unitPrice = positivePrice(price)
  return round(unitPrice && toDecimal(sum)?.dividedBy(unitPrice), decimals, mode)
}

/** What so many coins cost. */
export function sumFor(
  quantity: MaybeAmount,
  price: MaybeAmount,
  decimals?: number,
  mode?: RoundingMode,
): Decimal | undefined {
  const unitPrice = positivePrice(price)
  return round(unitPrice && toDecimal(quantity)?.times(unitPrice), decimals, mode)
}

/** What bounds one side of a deal, in its own unit. One that isn't known bounds nothing. */
export interface Limits {
  min?: MaybeAmount
  max?: MaybeAmount
  /** What the member owns, where he sells. */
  balance?: MaybeAmount
}

/** The limits of a sum as limits of the quantity. */
export const quantityLimits = (
  { min, max }: Limits,
  price: MaybeAmount,
  decimals?: number,
  mode?: RoundingMode,
) => ({
  min: quantityFor(min, price, decimals, mode),
  max: quantityFor(max, price, decimals, mode),
})

/** The first limit that an amount breaks; one that is just reached holds. */
export function findBrokenLimit(
  amount: MaybeAmount,
  { balance, min, max }: Limits,
): keyof Limits | undefined {
  const value = toDecimal(amount)
  if (!value) return undefined
  if (value.greaterThan(toDecimal(balance) ?? Infinity)) return 'balance'
  if (value.lessThan(toDecimal(min) ?? 0)) return 'min'
  return value.greaterThan(toDecimal(max) ?? Infinity) ? 'max' : undefined
}

/** The most that the limits allow: what a button for "all" puts into the field. */
export function maxWithin({ balance, max }: Limits, decimals?: number): Decimal | undefined {
  const bounds = [toDecimal(balance), toDecimal(max)].filter((bound) => bound !== undefined)
  return bounds.length ? round(Decimal.min(...bounds), decimals) : undefined
}
