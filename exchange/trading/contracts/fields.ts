import type { OpeningOrder } from '@common/backend/contracts'
import type { PositionModel } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import { Refusal, refuse } from '../../frame/frame'
import { amountFrom, exact } from '../../money/amounts'
import type { Contract } from './positions'
import { priceStep } from '../words'
import { errors } from './words'

type Written = { readonly [Name in keyof OpeningOrder]?: string }

export const modelFrom = (text?: string): PositionModel => (text === '2' ? 2 : 1)

/** A price that was left out, and 0, mean that there is none. */
export const isGiven = (text?: string): text is string => Boolean(text) && Number(text) !== 0

/** A price that this contract can have. Numbers below a millionth are written as "8.7e-7". */
export function priceFrom(text: string, { priceScale }: Contract): Decimal | Refusal {
  const price = /^\d(\.\d{1,15})?e-\d{1,2}$/.test(text) ? exact(text) : amountFrom(text)
  if (!price) return errors.price
  return price.decimalPlaces() <= priceScale ? price : refuse(priceStep(priceScale))
}

export interface OrderPrices {
  /** None: at the market. */
  price?: Decimal
  triggerPrice?: Decimal
}

/** The prices of an order at the market (0), at a limit (1) or with a trigger (2). */
export function orderPrices(
  { type = '1', entrustPrice, triggerPrice }: Pick<Written, 'type' | 'entrustPrice' | 'triggerPrice'>,
  contract: Contract,
): OrderPrices | Refusal {
  if (type === '0') return {}
  const price = isGiven(entrustPrice) ? priceFrom(entrustPrice, contract) : undefined
  if (price instanceof Refusal) return price
  if (type === '1') return price ? { price } : errors.price
  const trigger = isGiven(triggerPrice) ? priceFrom(triggerPrice, contract) : errors.triggerPrice
  return trigger instanceof Refusal ? trigger : { price, triggerPrice: trigger }
}
