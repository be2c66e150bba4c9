import type { TradeSide } from '@common/records/c2c/sides'
import type { DecimalValue } from '@common/records/wallets'
import { createDecimal, Decimal } from '@common/numbers/decimal'
import { brokenLimit, type Limits, quantityFor } from '../../deals/sums'
import type { Side } from '../../deals/useAmountPair'
import { amountIn } from './keypad'

export const coin = 'USDT'
export const currency = 'CNY'

/** On which terms coins are bought or sold without choosing from whom. */
export interface FastTerms {
  /** Of one coin. */
  price: DecimalValue
  /** Of one order, in the currency. */
  least: DecimalValue
  most: DecimalValue
}

/**
 * What bounds an amount in coins or in the currency. Buyers type either of them, sellers coins. Each bound can be typed, and
 * holds.
 */
export function fastLimits(
  side: TradeSide,
  unit: Side,
  { price, least, most }: FastTerms,
  balance?: DecimalValue,
): Limits {
  const limits =
    unit === 'sum'
      ? { least, most: createDecimal(most).toDecimalPlaces(2, Decimal.ROUND_DOWN) }
      : {
          least: quantityFor(least, price, 2, Decimal.ROUND_CEIL),
          most: quantityFor(most, price, 2, Decimal.ROUND_DOWN),
        }
  return side === 'seller' ? { ...limits, balance } : limits
}

/** The bound that an amount breaks. One that is only just begun breaks the least, too. */
export const fastProblem = (text: string, limits: Limits) => brokenLimit(amountIn(text), limits)
