import type { DecimalValue } from '@common/records/wallets'
import { Decimal } from 'decimal.js'

/** 60 digits hold every total in the smallest unit, so sums never round. */
const Exact = Decimal.clone({ defaults: true, precision: 60, rounding: Decimal.ROUND_DOWN })

/** Quotients round down. Stored amounts have at most `maxDecimals` decimals. */
export const toDecimal = (value: Decimal.Value): Decimal => new Exact(value)
export const zero = toDecimal(0)
export const maxDecimals = 18

/** Parses a positive amount from a request: digits with at most one decimal point. */
export function parseAmount(text = ''): Decimal | undefined {
  const amount = /^\d{1,20}(\.\d{0,30})?$|^\.\d{1,30}$/.test(text) ? toDecimal(text) : zero
  return amount.isPositive() && !amount.isZero() ? amount : undefined
}

/** JSON numbers are exact up to 15 digits; longer amounts become strings. */
export const toWireAmount = (value: Decimal): DecimalValue =>
  value.precision(true) > 15 || value.decimalPlaces() > 15 ? value.toFixed() : value.toNumber()
