/*
 * Checks the fields of a new spot order against the terms of its market, and returns either a
 * refusal or the side, limit and amount to trade with. A missing limit marks a market order from
 * here on. Such an order is measured by the last price instead, and gets some tolerance because
 * that price may have moved.
 */
import type { NewSpotOrder } from '@common/backend/orders'
import type { SpotSymbol } from '@common/records/markets'
import { Decimal } from 'decimal.js'
import { refuse } from '../core/context'
import type { Call, Refusal } from '../core/context'
import { parseAmount, toDecimal } from '../money/amounts'
import { isMarketBuy } from './spotOrder'
import type { SpotOrder } from './spotOrder'
import { tooManyAmountDecimals, aboveMaximum, tooManyPriceDecimals, belowMinimum, words } from './words'

interface OrderContext {
  terms: SpotSymbol
  lastPrice: Decimal.Value
  /** The available balance of the quote coin. */
  balance: Decimal
}

const sides = ['BUY', 'SELL'] as const
const types = ['LIMIT_PRICE', 'MARKET_PRICE'] as const

export function parseSpotOrder(
  fields: Call<NewSpotOrder>['fields'],
  { terms, lastPrice, balance }: OrderContext,
): Pick<SpotOrder, 'side' | 'limit' | 'amount'> | Refusal {
  const { priceScale, coinScale, minTurnover, maxVolume, coinSymbol, baseSymbol } = terms
  const side = sides.find((candidate) => candidate === fields.direction)
  const type = types.find((candidate) => candidate === fields.type)
  if (!side || !type) return refuse(words.invalidOrder)

  const limit = type === 'LIMIT_PRICE' ? parseAmount(fields.price) : undefined
  if (type === 'LIMIT_PRICE' && !limit) return refuse(words.noPrice)
  if (limit && limit.decimalPlaces() > priceScale) return refuse(tooManyPriceDecimals(priceScale))
  const amount = parseAmount(fields.amount)
  if (!amount) return refuse(words.noAmount)

  const price = limit ?? toDecimal(lastPrice)
  const step = toDecimal(10).pow(-coinScale)
  // The amount of a market buy is money to spend, so it is compared with the minimum turnover
  // directly. The checks below are for quantities of the coin.
  if (isMarketBuy({ side, limit }))
    return amount.lessThan(minTurnover)
      ? refuse(belowMinimum(`${minTurnover} ${baseSymbol}`))
      : { side, limit, amount }

  if (amount.decimalPlaces() > coinScale) return refuse(tooManyAmountDecimals(coinScale))
  // A maximum of zero means no maximum, and market sells are not held to it.
  if (limit && maxVolume > 0 && amount.greaterThan(maxVolume))
    return refuse(aboveMaximum(`${maxVolume} ${coinSymbol}`))
  // Forms round amounts in the quote coin down to a step, and the market may have moved since.
  const min = limit ? toDecimal(minTurnover) : toDecimal(minTurnover).times(0.98).minus(step.times(price))
  // A limit order has to reach the full minimum. For a market sell with a minimum of 10, a price
  // of 100 and a step of 0.01, 10 × 0.98 − 1 = 8.8 is enough.
  if (amount.times(price).lessThan(min)) return refuse(belowMinimum(`${minTurnover} ${baseSymbol}`))

  // The form rounds up the quantity that the whole balance buys, so one step less is meant.
  const oneStepLess = amount.minus(step)
  // With a balance of 100, a price of 30 and a step of 0.01, the form sends 3.34, which costs
  // 100.2. One step less costs 99.9 and fits, so 3.33 is meant.
  const isRoundedUp =
    side === 'BUY' &&
    amount.times(price).greaterThan(balance) &&
    oneStepLess.times(price).lessThanOrEqualTo(balance)
  // An amount of a single step stays as it is, since one less would be an order for nothing.
  return { side, limit, amount: isRoundedUp && !oneStepLess.isZero() ? oneStepLess : amount }
}
