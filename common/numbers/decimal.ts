import { Decimal as AnyDecimal } from 'decimal.js'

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

/** What stands in the field of an amount; nothing while there is no digit in it. */
export const typedAmount = (text: string): Decimal | undefined =>
  /\d/.test(text) ? createDecimal(text) : undefined
