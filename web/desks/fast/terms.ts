import type { TradeSide } from '@common/records/c2c/sides'
import type { DecimalValue } from '@common/records/wallets'
import { createDecimal, Decimal } from '@common/numbers/decimal'
import { findBrokenLimit, type Limits, quantityFor } from '../../deals/amounts'
import type { AmountField } from '../../deals/useAmountPair'
import { amountIn } from './keypad'

export const coin = 'USDT'
export const currency = 'CNY'

/** On which terms coins are bought or sold without choosing from whom. */
export interface FastTerms {
  /** Of one coin. */
  price: DecimalValue
  /** Of one order, in the currency. */
  min: DecimalValue
  max: DecimalValue
}

/**
 * What bounds an amount in coins or in the currency. Buyers type either of them, sellers coins. Each bound can be typed, and
 * holds.
 */
export function fastLimits(
  side: TradeSide,
  unit: AmountField,
  { price, min, max }: FastTerms,
  balance?: DecimalValue,
): Limits {
  const limits =
    unit === 'sum'
      ? { min, max: createDecimal(max).toDecimalPlaces(2, Decimal.ROUND_DOWN) }
      : {
          min: quantityFor(min, price, 2, Decimal.ROUND_CEIL),
          max: quantityFor(max, price, 2, Decimal.ROUND_DOWN),
        }
  return side === 'seller' ? { ...limits, balance } : limits
}

/** The bound that an amount breaks. One that is only just begun breaks the least, too. */
export const fastProblem = (text: string, limits: Limits) => findBrokenLimit(amountIn(text), limits)
