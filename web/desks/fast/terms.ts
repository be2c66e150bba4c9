/*
 * Turns the exchange's limits for one order, given in money, into limits for the field that the
 * user types in, and checks typed text against them.
 */
import type { TradeSide } from '@common/records/c2c/sides'
import type { DecimalValue } from '@common/records/wallets'
import { createDecimal, Decimal } from '@common/numbers/decimal'
import { findBrokenLimit, type Limits, quantityFor } from '../../deals/amounts'
import type { AmountField } from '../../deals/useAmountPair'
import { cleanAmount } from './keypad'

export const coin = 'USDT'
export const currency = 'CNY'

export interface FastTerms {
  price: DecimalValue
  /** Of one order, in the currency. */
  min: DecimalValue
  max: DecimalValue
}

/** Rounded inwards to valid amounts. */
export function fastLimits(
  side: TradeSide,
  field: AmountField,
  { price, min, max }: FastTerms,
  balance?: DecimalValue,
): Limits {
  // Rounding to the nearest could allow an order that the exchange refuses. With a minimum of 100
  // at a price of 7, 14.2857… coins become 14.29, as 14.28 would be worth only 99.96.
  const limits =
    field === 'sum'
      ? { min, max: createDecimal(max).toDecimalPlaces(2, Decimal.ROUND_DOWN) }
      : {
          min: quantityFor(min, price, 2, Decimal.ROUND_CEIL),
          max: quantityFor(max, price, 2, Decimal.ROUND_DOWN),
        }
  // Only sellers hand over coins, so a buyer's balance is left out even if it is passed.
  return side === 'seller' ? { ...limits, balance } : limits
}

export const fastProblem = (text: string, limits: Limits) => findBrokenLimit(cleanAmount(text), limits)
