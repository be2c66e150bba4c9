import type { Numeric, RoundingMode } from '@common/numbers'
import { toDecimal, Decimal } from '@common/numbers/decimal'

/**
 * Converts between an amount of money (`sum`) and of coins (`quantity`). Without a price the result is undefined.
 * Results are truncated to `decimals`, or exact without them.
 */

type MaybeAmount = Numeric | null | undefined

function positivePrice(price: MaybeAmount): Decimal | undefined {
  const value = toDecimal(price)
  return value?.greaterThan(0) ? value : undefined
}

const round = (value: Decimal | undefined, decimals?: number, mode: RoundingMode = 1) =>
  decimals === undefined ? value : value?.toDecimalPlaces(decimals, mode)

export function quantityFor(
  sum: MaybeAmount,
  price: MaybeAmount,
  decimals?: number,
  mode?: RoundingMode,
): Decimal | undefined {
  const unitPrice = positivePrice(price)
  return round(unitPrice && toDecimal(sum)?.dividedBy(unitPrice), decimals, mode)
}

export function sumFor(
  quantity: MaybeAmount,
  price: MaybeAmount,
  decimals?: number,
  mode?: RoundingMode,
): Decimal | undefined {
  const unitPrice = positivePrice(price)
  return round(unitPrice && toDecimal(quantity)?.times(unitPrice), decimals, mode)
}

/** A missing limit allows everything. */
export interface Limits {
  min?: MaybeAmount
  max?: MaybeAmount
  /** Only for sellers. */
  balance?: MaybeAmount
}

export const quantityLimits = (
  { min, max }: Limits,
  price: MaybeAmount,
  decimals?: number,
  mode?: RoundingMode,
) => ({
  min: quantityFor(min, price, decimals, mode),
  max: quantityFor(max, price, decimals, mode),
})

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

export function maxWithin({ balance, max }: Limits, decimals?: number): Decimal | undefined {
  const bounds = [toDecimal(balance), toDecimal(max)].filter((bound) => bound !== undefined)
  return bounds.length ? round(Decimal.min(...bounds), decimals) : undefined
}
