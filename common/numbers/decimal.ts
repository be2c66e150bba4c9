import { Decimal as AnyDecimal } from 'decimal.js'
import { readFigure } from './exact'

/**
 * The decimal type for sums, products and quotients of money, one for the whole app: 20 digits, cut toward zero, and
 * plain text below 1e21. It brings its library along, so screens that only show numbers don't import this file.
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

/** A decimal of a number or numeric text. Throws when it is neither: test one that may be empty with `isNumeric`. */
export const createDecimal = (value: AnyDecimal.Value): Decimal => new Decimal(value)

/** An amount of an answer to reckon with. Nothing for whatever is none. */
export function amountOf(given: unknown): Decimal | undefined {
  const amount = readFigure(given)
  return amount === undefined ? undefined : createDecimal(amount)
}

/** The same where no amount means that there is nothing. */
export const amountOrZero = (given: unknown): Decimal => amountOf(given) ?? new Decimal(0)

/** Do they say the same, however each of them is written? */
export const isSameAmount = (one: unknown, other: unknown): boolean =>
  amountOf(one)?.equals(amountOf(other) ?? NaN) === true

/** What stands in the field of an amount; nothing while there is no digit in it. */
export const typedAmount = (text: string): Decimal | undefined =>
  /\d/.test(text) ? createDecimal(text) : undefined
