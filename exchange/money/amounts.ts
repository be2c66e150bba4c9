import type { Figure } from '@common/records/wallets'
import { Decimal } from 'decimal.js'

/** 60 digits hold every total in the smallest unit, so sums never round. */
const Exact = Decimal.clone({ defaults: true, precision: 60, rounding: Decimal.ROUND_DOWN })

/**
 * Creates a decimal for calculations. Quotients round down; stored amounts have at most `maxDecimals`
 * decimals.
 */
export const exact = (value: Decimal.Value): Decimal => new Exact(value)
export const nothing = exact(0)
export const maxDecimals = 18

/** Parses a positive amount from a request: digits with at most one decimal point. */
export function amountFrom(text = ''): Decimal | undefined {
  const amount = /^\d{1,20}(\.\d{0,30})?$|^\.\d{1,30}$/.test(text) ? exact(text) : nothing
  return amount.isPositive() && !amount.isZero() ? amount : undefined
}

/**
 * Formats an amount for a response. JSON numbers are exact up to 15 digits; longer amounts become strings.
 */
export const onWire = (value: Decimal): Figure =>
  value.precision(true) > 15 || value.decimalPlaces() > 15 ? value.toFixed() : value.toNumber()
