/*
 * Reads the text fields of an order request into prices and a position pair. Prices pass through
 * isGiven, which sorts out absent ones, and then parsePrice, which checks them against the
 * contract. Bad input comes back as a Refusal value instead of an exception, so callers must test
 * for it before using a price.
 */
import type { OpeningOrder } from '@common/backend/contracts'
import type { Decimal } from 'decimal.js'
import { Refusal, refuse } from '../../core/context'
import { parseAmount, toDecimal } from '../../money/amounts'
import type { ContractMarket } from './contractMarket'
import type { Contract, PositionPair } from './positions'
import { tooManyPriceDecimals } from '../words'
import { errors } from './words'

type OrderFields = { readonly [Name in keyof OpeningOrder]?: string }

/** `positionModel` is 1 for normal positions, 2 for trials. */
export const isTrialModel = (positionModel?: string): boolean => positionModel === '2'

/** A missing price and 0 both mean no price. */
export const isGiven = (text?: string): text is string => Boolean(text) && Number(text) !== 0

/** Numbers below a millionth arrive as "8.7e-7". */
export function parsePrice(text: string, { priceScale }: Contract): Decimal | Refusal {
  // Only one digit before the point and a negative exponent take the first branch; other text is
  // left to parseAmount.
  const price = /^\d(\.\d{1,15})?e-\d{1,2}$/.test(text) ? toDecimal(text) : parseAmount(text)
  if (!price) return errors.price
  // Decimal ignores trailing zeros, so "1.500" counts as one decimal place. "8.7e-7" is 0.00000087
  // and needs a price scale of at least 8.
  return price.decimalPlaces() <= priceScale ? price : refuse(tooManyPriceDecimals(priceScale))
}

export function findPositionPair(
  { contractById, positionPairs }: ContractMarket,
  member: number,
  fields: { contractCoinId?: string; positionModel?: string },
): PositionPair | undefined {
  // An unknown contract gives undefined before a position pair is looked up.
  const contract = contractById(fields.contractCoinId)
  return contract && positionPairs.of({ member, isTrial: isTrialModel(fields.positionModel), contract })
}

export interface OrderPrices {
  price?: Decimal
  triggerPrice?: Decimal
}

/** `type` is 0 for a market order, 1 for a limit order, 2 for a trigger order. */
export function parseOrderPrices(
  { type = '1', entrustPrice, triggerPrice }: Pick<OrderFields, 'type' | 'entrustPrice' | 'triggerPrice'>,
  contract: Contract,
): OrderPrices | Refusal {
  // Prices sent along with a market order are ignored, not refused.
  if (type === '0') return {}
  const price = isGiven(entrustPrice) ? parsePrice(entrustPrice, contract) : undefined
  if (price instanceof Refusal) return price
  // From here on a type other than 1 is handled as a trigger order, where the entrust price may be
  // absent but the trigger price may not.
  if (type === '1') return price ? { price } : errors.price
  const trigger = isGiven(triggerPrice) ? parsePrice(triggerPrice, contract) : errors.triggerPrice
  return trigger instanceof Refusal ? trigger : { price, triggerPrice: trigger }
}
