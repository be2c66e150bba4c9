import type { Figure } from '@common/records/wallets'
import { Decimal } from 'decimal.js'

/** Digits enough for the largest sum in the smallest unit: adding and taking away never rounds. */
const Exact = Decimal.clone({ defaults: true, precision: 60, rounding: Decimal.ROUND_DOWN })

/** An amount to reckon with. Quotients are cut; money itself has at most `finest` decimals. */
export const exact = (value: Decimal.Value): Decimal => new Exact(value)
export const nothing = exact(0)
export const finest = 18

/** What a caller wrote as an amount: digits with at most one point, and more than nothing. */
export function amountFrom(text = ''): Decimal | undefined {
  const amount = /^\d{1,20}(\.\d{0,30})?$|^\.\d{1,30}$/.test(text) ? exact(text) : nothing
  return amount.isPositive() && !amount.isZero() ? amount : undefined
}

/** As it travels. Numbers hold 15 digits for sure; longer amounts go as texts. */
export const onWire = (value: Decimal): Figure =>
  value.precision(true) > 15 || value.decimalPlaces() > 15 ? value.toFixed() : value.toNumber()
