import type { NewSpotOrder } from '@common/backend/orders'
import type { SpotSymbol } from '@common/records/markets'
import { Decimal } from 'decimal.js'
import { refuse } from '../frame/frame'
import type { Call, Refusal } from '../frame/frame'
import { amountFrom, exact } from '../money/amounts'
import { spendsAtMarket } from './spotOrder'
import type { SpotOrder } from './spotOrder'
import { amountStep, largestOrder, priceStep, smallestOrder, words } from './words'

interface Situation {
  terms: SpotSymbol
  lastPrice: Decimal.Value
  /** What the member has of the quote coin. */
  balance: Decimal
}

const sides = ['BUY', 'SELL'] as const
const types = ['LIMIT_PRICE', 'MARKET_PRICE'] as const

/** What a member wants to buy or sell, or the first thing that is wrong with it. */
export function readSpotOrder(
  asked: Call<NewSpotOrder>['fields'],
  { terms, lastPrice, balance }: Situation,
): Pick<SpotOrder, 'side' | 'limit' | 'amount'> | Refusal {
  const { priceScale, coinScale, minTurnover, maxVolume, coinSymbol, baseSymbol } = terms
  const side = sides.find((each) => each === asked.direction)
  const type = types.find((each) => each === asked.type)
  if (!side || !type) return refuse(words.unreadable)

  const limit = type === 'LIMIT_PRICE' ? amountFrom(asked.price) : undefined
  if (type === 'LIMIT_PRICE' && !limit) return refuse(words.noPrice)
  if (limit && limit.decimalPlaces() > priceScale) return refuse(priceStep(priceScale))
  const amount = amountFrom(asked.amount)
  if (!amount) return refuse(words.noAmount)

  const price = limit ?? exact(lastPrice)
  const step = exact(10).pow(-coinScale)
  if (spendsAtMarket({ side, limit }))
    return amount.lessThan(minTurnover)
      ? refuse(smallestOrder(`${minTurnover} ${baseSymbol}`))
      : { side, limit, amount }

  if (amount.decimalPlaces() > coinScale) return refuse(amountStep(coinScale))
  if (limit && maxVolume > 0 && amount.greaterThan(maxVolume))
    return refuse(largestOrder(`${maxVolume} ${coinSymbol}`))
  // What a form makes from an amount in the quote coin is cut to a step, and the market may have moved since.
  const min = limit ? exact(minTurnover) : exact(minTurnover).times(0.98).minus(step.times(price))
  if (amount.times(price).lessThan(min)) return refuse(smallestOrder(`${minTurnover} ${baseSymbol}`))

  // The quantity that the whole balance buys is rounded up by the form: it means one step less.
  const less = amount.minus(step)
  const isRoundedUp =
    side === 'BUY' && amount.times(price).greaterThan(balance) && less.times(price).lessThanOrEqualTo(balance)
  return { side, limit, amount: isRoundedUp && !less.isZero() ? less : amount }
}
