import type { Numeric, RoundingMode } from '@common/numbers'
import { toDecimal, Decimal } from '@common/numbers/decimal'

/**
 * A deal has two sides: a sum of money and a quantity of a coin. At a price each makes the other; without one neither
 * does. What is worked out is cut to `decimals`, or exact when none are given.
 */

type Given = Numeric | null | undefined

function priceOf(price: Given): Decimal | undefined {
  const known = toDecimal(price)
  return known?.greaterThan(0) ? known : undefined
}

const cut = (value: Decimal | undefined, decimals?: number, mode: RoundingMode = 1) =>
  decimals === undefined ? value : value?.toDecimalPlaces(decimals, mode)

/** How many coins a sum pays for. */
export function quantityFor(
  sum: Given,
  price: Given,
  decimals?: number,
  mode?: RoundingMode,
): Decimal | undefined {
  const each = priceOf(price)
  return cut(each && toDecimal(sum)?.dividedBy(each), decimals, mode)
}

/** What so many coins cost. */
export function sumFor(
  quantity: Given,
  price: Given,
  decimals?: number,
  mode?: RoundingMode,
): Decimal | undefined {
  const each = priceOf(price)
  return cut(each && toDecimal(quantity)?.times(each), decimals, mode)
}

/** What bounds one side of a deal, in its own unit. One that isn't known bounds nothing. */
export interface Limits {
  least?: Given
  most?: Given
  /** What the member owns, where he sells. */
  balance?: Given
}

/** The limits of a sum as limits of the quantity. */
export const quantityLimits = (
  { least, most }: Limits,
  price: Given,
  decimals?: number,
  mode?: RoundingMode,
) => ({
  least: quantityFor(least, price, decimals, mode),
  most: quantityFor(most, price, decimals, mode),
})

/** The first limit that an amount breaks; one that is just reached holds. */
export function brokenLimit(amount: Given, { balance, least, most }: Limits): keyof Limits | undefined {
  const size = toDecimal(amount)
  if (!size) return undefined
  if (size.greaterThan(toDecimal(balance) ?? Infinity)) return 'balance'
  if (size.lessThan(toDecimal(least) ?? 0)) return 'least'
  return size.greaterThan(toDecimal(most) ?? Infinity) ? 'most' : undefined
}

/** The most that the limits allow: what a button for "all" puts into the field. */
export function mostWithin({ balance, most }: Limits, decimals?: number): Decimal | undefined {
  const bounds = [toDecimal(balance), toDecimal(most)].filter((bound) => bound !== undefined)
  return bounds.length ? cut(Decimal.min(...bounds), decimals) : undefined
}
