import type { NewAd } from '@common/backend/c2c'
import { sideOf } from '@common/records/c2c/sides'
import type { Call, Member, Refusal } from '../frame/frame'
import { moneyLock } from '../members/moneyLock'
import { amountFrom, exact } from '../money/amounts'
import { balanceTooSmall } from '../money/journal'
import type { Journal } from '../money/journal'
import { free } from '../money/purses'
import type { AdTerms } from './adBook'
import { tradedCoins } from './offers'
import type { Payees } from './payees'
import { widestPrice, widestRate } from './prices'
import type { Prices } from './prices'
import { errors } from './words'

export const smallestAd = 10
/** Of one order, in the currency. */
export const bounds = { least: 100, most: 500_000 }
const usualMinutes = 15

interface Dependencies {
  ledger: Journal
  payees: Payees
  prices: Prices
}

/** Reads what a member wants to offer, or says what is wrong with it. */
export const termsReader =
  ({ ledger, payees, prices }: Dependencies) =>
  (fields: Call<NewAd>['fields'], member: Member): AdTerms | Refusal => {
    const { user } = member
    const { coinUnit: coin = '', priceType, receiveIds = '', remark = '' } = fields
    if (!tradedCoins.includes(coin)) return errors.unknownAd
    const chosen = receiveIds.split(',').map(Number)
    const accounts = payees.of(user.id).filter(({ id }) => chosen.includes(id))
    if (!accounts.length) return errors.unknownAccount

    const rate = exact(/^-?\d*\.?\d+$/.test(fields.floatRate ?? '') ? (fields.floatRate ?? 0) : 0)
    const price = priceType === '1' ? amountFrom(fields.coinPrice) : prices.floating(coin, rate)
    const reference = prices.reference(coin)
    if (!price || price.decimalPlaces() > 2 || rate.abs().greaterThan(widestRate)) return errors.badPrice
    // What the form compares with is rounded, and may have moved since.
    if (
      price
        .minus(reference)
        .abs()
        .div(reference)
        .greaterThan(widestPrice + 0.01)
    )
      return errors.badPrice

    const [size, least, most] = [fields.orderAmount, fields.minLimit, fields.maxLimit].map(amountFrom)
    const isFair =
      size &&
      least &&
      most &&
      !size.lessThan(smallestAd) &&
      !least.lessThan(bounds.least) &&
      !most.greaterThan(bounds.most) &&
      !least.greaterThan(most) &&
      !least.greaterThan(size.times(price))
    if (!isFair) return errors.badAmount
    const isSale = sideOf(fields.advertiseDirection) === 'seller'
    const lock = isSale && moneyLock(member)
    if (lock) return lock
    if (isSale && size.greaterThan(ledger.balance(free(user.id), coin))) return balanceTooSmall
    return {
      side: sideOf(fields.advertiseDirection),
      coin,
      ...(priceType === '1' ? { price } : { rate }),
      size: size.toDecimalPlaces(8),
      least,
      most: most.toDecimalPlaces(2),
      payees: accounts.map(({ id }) => id),
      minutes: Number(fields.payTimeOutTime) || usualMinutes,
      remark: remark.slice(0, 500),
      days: Number(fields.registerDayLimit) || undefined,
      trades: Number(fields.tradeCountLimit) || undefined,
    }
  }
