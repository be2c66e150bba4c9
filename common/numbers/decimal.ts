import { Decimal as AnyDecimal } from 'decimal.js'
import { parseDecimal } from './exact'

/**
 * The decimal type for calculations with money: 20 digits, rounded toward zero, without an exponent below 1e21. Importing it
 * loads its library, so screens that only show numbers don't.
 */
export const Decimal = AnyDecimal.clone({
  defaults: true,
  precision: 20,
  rounding: 1,
  minE: -20,
  toExpNeg: -21,
  toExpPos: 21,
})
export type Decimal = AnyDecimal

/** Throws for anything but a number or a numeric text. Check values that may be empty with `isNumeric`. */
export const createDecimal = (value: AnyDecimal.Value): Decimal => new Decimal(value)

export function toDecimal(value: unknown): Decimal | undefined {
  const amount = parseDecimal(value)
  return amount === undefined ? undefined : createDecimal(amount)
}

export const toDecimalOrZero = (value: unknown): Decimal => toDecimal(value) ?? new Decimal(0)

export const isSameAmount = (a: unknown, b: unknown): boolean =>
  toDecimal(a)?.equals(toDecimal(b) ?? NaN) === true

export const parseTypedAmount = (text: string): Decimal | undefined =>
  /\d/.test(text) ? createDecimal(text) : undefined
