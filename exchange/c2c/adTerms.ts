/*
 * Turns the form of a new or edited ad into `AdTerms`, or into the first refusal it meets. The
 * checks go from coin and payment methods through price and amounts to the withdrawal lock and the
 * balance, the last two for sales only. Nothing is stored or held here.
 */
import type { NewAd } from '@common/backend/c2c'
import { parseSide } from '@common/records/c2c/sides'
import type { Call, Member, Refusal } from '../core/context'
import { withdrawalLock } from '../members/withdrawalLock'
import { parseAmount, toDecimal } from '../money/amounts'
import { balanceTooSmall } from '../money/journal'
import type { Ledger } from '../money/journal'
import { free } from '../money/ledgerAccounts'
import type { AdTerms } from './adBook'
import { tradedCoins } from './offers'
import type { PaymentMethods } from './paymentMethods'
import { maxPriceGap, maxFloatRate } from './prices'
import type { Prices } from './prices'
import { errors } from './words'

/**
 * In coins, whichever coin is traded.
 */
export const minAdSize = 10
/** Limits of one order, in the currency. */
export const orderLimits = { min: 100, max: 500_000 }
const defaultMinutes = 15

interface Dependencies {
  ledger: Ledger
  paymentMethods: PaymentMethods
  prices: Prices
}

export const createTermsParser =
  ({ ledger, paymentMethods, prices }: Dependencies) =>
  (fields: Call<NewAd>['fields'], member: Member): AdTerms | Refusal => {
    const { user } = member
    const { coinUnit: coin = '', priceType, receiveIds = '', remark = '' } = fields
    if (!tradedCoins.includes(coin)) return errors.unknownAd
    const chosenIds = receiveIds.split(',').map(Number)
    // Searching among the member's own methods drops foreign ids and parts that aren't numbers
    // without an error, as long as one id matches.
    const accounts = paymentMethods.of(user.id).filter(({ id }) => chosenIds.includes(id))
    if (!accounts.length) return errors.unknownAccount

    // Text in another form counts as 0: '-1.5' and '.5' pass, '1.' and '1e3' don't.
    const rate = toDecimal(/^-?\d*\.?\d+$/.test(fields.floatRate ?? '') ? (fields.floatRate ?? 0) : 0)
    const price = priceType === '1' ? parseAmount(fields.coinPrice) : prices.floating(coin, rate)
    const reference = prices.reference(coin)
    // The limit on the rate applies to fixed prices too, if the form sends a rate.
    if (!price || price.decimalPlaces() > 2 || rate.abs().greaterThan(maxFloatRate)) return errors.badPrice
    // The form compares with a rounded price, which may have moved since.
    if (
      price
        .minus(reference)
        .abs()
        .div(reference)
        .greaterThan(maxPriceGap + 0.01)
    )
      return errors.badPrice

    // The last condition below makes sure that the ad can fill its smallest order: 10 coins at 7
    // are worth 70, too little for a minimum of 100.
    const [size, minOrder, max] = [fields.orderAmount, fields.minLimit, fields.maxLimit].map(parseAmount)
    const isValid =
      size &&
      minOrder &&
      max &&
      !size.lessThan(minAdSize) &&
      !minOrder.lessThan(orderLimits.min) &&
      !max.greaterThan(orderLimits.max) &&
      !minOrder.greaterThan(max) &&
      !minOrder.greaterThan(size.times(price))
    if (!isValid) return errors.badAmount
    const isSale = parseSide(fields.advertiseDirection) === 'seller'
    const lock = isSale && withdrawalLock(member)
    if (lock) return lock
    if (isSale && size.greaterThan(ledger.balance(free(user.id), coin))) return balanceTooSmall
    // Just one of `price` and `rate` is set, and that marks the ad as fixed or floating. Limits
    // that are empty or 0 become undefined, which means no limit is stored.
    return {
      side: parseSide(fields.advertiseDirection),
      coin,
      ...(priceType === '1' ? { price } : { rate }),
      size: size.toDecimalPlaces(8),
      minOrder,
      maxOrder: max.toDecimalPlaces(2),
      paymentMethods: accounts.map(({ id }) => id),
      minutes: Number(fields.payTimeOutTime) || defaultMinutes,
      remark: remark.slice(0, 500),
      days: Number(fields.registerDayLimit) || undefined,
      trades: Number(fields.tradeCountLimit) || undefined,
    }
  }
