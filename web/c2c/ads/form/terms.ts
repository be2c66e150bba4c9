/*
 * Describes an ad the way its form holds it and derives the rest from that: the price, the total,
 * the coins per order, suggested limits and the first problem. `adLimitsFor` converts the bounds
 * of the exchange once, and the other functions take the result beside the terms. The total, the
 * coins per order and the largest amount rest on `priceOf`, which hides whether a price is fixed
 * or floating. No state is kept here.
 */
import { formatDecimal, toPlainDecimal } from '@common/numbers'
import { toDecimal, toDecimalOrZero, createDecimal, Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { AdBounds, OwnAd } from '@common/records/c2c/ads'
import type { TradeSide } from '@common/records/c2c/sides'
import type { WebTextKey } from '@common/texts/web'
import { quantityFor, quantityLimits, sumFor } from '../../../deals/amounts'
import { marketCoin } from '../../marketCoin'

/**
 * Numbers stay the text that was typed, so an empty field differs from a zero. `pricing` decides
 * whether `price` or `rate` counts; the other one may still hold an old entry.
 */
export interface Terms {
  side: TradeSide
  coin: string
  currency: string
  pricing: 'fixed' | 'floating'
  price: string
  /** In percent of the market price, without a sign; see `isBelow`. */
  rate: string
  isBelow: boolean
  /** In coins. */
  amount: string
  /** What one order may cost. */
  minOrder: string
  maxOrder: string
}

export const newTerms: Terms = {
  side: 'buyer',
  coin: marketCoin,
  currency: 'CNY',
  pricing: 'fixed',
  price: '',
  rate: '',
  isBelow: false,
  amount: '',
  minOrder: '',
  maxOrder: '',
}

/**
 * Fills the form from an existing ad. The ad holds its rate as a fraction with a sign, the form as
 * a percentage without one: -0.02 becomes the rate 2 with `isBelow` set.
 */
export function termsOf(ad: OwnAd): Terms {
  const percent = toDecimalOrZero(ad.floatRate).times(100)
  const isFloating = ad.priceType === 2
  // A decimal can be a negative zero, which `isNegative` accepts. The extra check for zero keeps
  // such a rate from counting as below the market.
  return {
    side: ad.side,
    coin: ad.coinUnit,
    currency: ad.frenchCurrency,
    pricing: isFloating ? 'floating' : 'fixed',
    price: isFloating ? '' : toPlainDecimal(ad.coinPrice),
    rate: isFloating ? percent.abs().toFixed() : '',
    isBelow: percent.isNegative() && !percent.isZero(),
    // Coins that are sold already aren't offered again.
    amount: toPlainDecimal(ad.remainAmount),
    minOrder: toPlainDecimal(ad.minLimit),
    maxOrder: toPlainDecimal(ad.maxLimit),
  }
}

/** A missing limit allows everything. */
export interface AdLimits {
  /**
   * The market price. Fixed prices are compared with it and floating ones calculated from it, so
   * without it a floating ad has no price.
   */
  referencePrice?: Decimal
  /** Of the best competing ad. */
  bestPrice?: Decimal
  minAmount?: Decimal
  balance?: Decimal
  minOrder?: Decimal
  maxOrder?: Decimal
  /** In percent of the market price, with a sign. */
  rates: { min: Decimal; max: Decimal }
}

/**
 * Picks the entries of the chosen coin and currency. It also works before the bounds have arrived,
 * and for a coin that they don't list.
 */
export function adLimitsFor(
  { coin, currency }: Pick<Terms, 'coin' | 'currency'>,
  bounds?: AdBounds,
): AdLimits {
  const coinBounds = bounds?.coinSelectVOS.find(({ unit }) => unit === coin)
  const currencyBounds = bounds?.frenchCurrencyVOS.find(({ name }) => name === currency)
  // Type 2 is the floating price, as in `termsOf`. Its limits arrive as fractions and are
  // converted to percent, so 0.05 becomes 5 and can be compared with `rateOf`.
  const floating = bounds?.priceTypeSelectVOS.find(({ type }) => type === 2)
  return {
    referencePrice: toDecimal(coinBounds?.cnyRate),
    bestPrice: toDecimal(coinBounds?.lowestAdvertisePrice),
    minAmount: toDecimal(coinBounds?.minAdvertiseAmount),
    balance: toDecimal(coinBounds?.exchangeBalance),
    minOrder: toDecimal(currencyBounds?.minOrderFrenchCurrencyAmount),
    maxOrder: toDecimal(currencyBounds?.maxOrderFrenchCurrencyAmount),
    rates: {
      min: toDecimalOrZero(floating?.minFloatRate).times(100),
      max: toDecimalOrZero(floating?.maxFloatRate).times(100),
    },
  }
}

/** In percent, negative below the market price. */
export function rateOf({ rate, isBelow }: Pick<Terms, 'rate' | 'isBelow'>): Decimal | undefined {
  // An empty rate gives nothing instead of zero, so that `priceProblem` can tell a missing rate
  // from the valid rate 0.
  const typed = parseTypedAmount(rate)
  return isBelow ? typed?.negated() : typed
}

/** The exchange truncates floating prices to cents. */
export function priceOf(terms: Terms, { referencePrice }: AdLimits): Decimal | undefined {
  if (terms.pricing === 'fixed') return parseTypedAmount(terms.price)
  // Until a rate is entered, the price is the market price itself.
  const rate = rateOf(terms) ?? createDecimal(0)
  // No rounding mode is passed, so cutting off the digits depends on the default of `Decimal`.
  // With a market price of 7 and a rate of 0.99, 7.0693 has to become 7.06.
  return referencePrice?.times(rate.plus(100)).div(100).toDecimalPlaces(2)
}

export function summaryOf(terms: Terms, adLimits: AdLimits) {
  const price = priceOf(terms, adLimits)
  // `priceOf` has a result even for an empty rate, so this looks at the field itself. The coins
  // per order are left out until the user has entered a price or rate.
  const isPriced = terms.pricing === 'fixed' ? terms.price !== '' : terms.rate !== ''
  const orderLimits = { min: parseTypedAmount(terms.minOrder), max: parseTypedAmount(terms.maxOrder) }
  return {
    price,
    total: sumFor(parseTypedAmount(terms.amount), price),
    coins: quantityLimits(orderLimits, isPriced ? price : undefined, 2),
  }
}

export function suggestLimits(
  terms: Terms,
  adLimits: AdLimits,
): Pick<Terms, 'minOrder' | 'maxOrder'> | undefined {
  const { total } = summaryOf(terms, adLimits)
  const { minOrder, maxOrder } = adLimits
  // Without an amount or a price there is no total yet, and a suggestion also needs both order
  // limits of the exchange.
  if (!total?.greaterThan(0) || !minOrder || !maxOrder) return undefined
  // The maximum is the smaller of the total and the largest order, so a total of 3615 with a limit
  // of 1000 gives 1000.
  return { minOrder: minOrder.toFixed(), maxOrder: Decimal.min(total, maxOrder).toDecimalPlaces(2).toFixed() }
}

/**
 * `field` says which entry is to blame, and `values` belong to the text of the key.
 */
export interface Problem {
  field: 'price' | 'rate' | 'amount' | 'minOrder' | 'maxOrder'
  text: WebTextKey
  values?: Record<string, string>
}

/** As a fraction of the market price. */
const maxPriceDeviation = 0.2

/**
 * The order matters: the largest amount is calculated from the price, and the order limits are
 * compared with the total of both. Only the first problem is returned.
 */
export function problemWith(terms: Terms, adLimits: AdLimits): Problem | undefined {
  return priceProblem(terms, adLimits) ?? amountProblem(terms, adLimits) ?? limitProblem(terms, adLimits)
}

function priceProblem(terms: Terms, { referencePrice, rates }: AdLimits): Problem | undefined {
  if (terms.pricing === 'floating') {
    const rate = rateOf(terms)
    if (!rate) return { field: 'rate', text: 'c2c.noRate' }
    // Both ends are allowed: with limits of -5 and 5, a rate of -5 passes and 5.01 doesn't.
    const isAllowed = !rate.lessThan(rates.min) && !rate.greaterThan(rates.max)
    const values = { min: rates.min.toFixed(), max: rates.max.toFixed() }
    return isAllowed ? undefined : { field: 'rate', text: 'c2c.rateRange', values }
  }
  const price = parseTypedAmount(terms.price)
  if (!price?.greaterThan(0)) return { field: 'price', text: 'c2c.noPrice' }
  // A market price of zero counts as unknown, because its allowed range would be empty and reject
  // every price.
  const marketPrice = referencePrice?.greaterThan(0) ? referencePrice : undefined
  if (!marketPrice || !price.minus(marketPrice).abs().greaterThan(marketPrice.times(maxPriceDeviation)))
    return undefined
  // Rounded inwards, so that both limits are valid prices themselves.
  const min = marketPrice.times(1 - maxPriceDeviation).toDecimalPlaces(2, Decimal.ROUND_UP)
  const max = marketPrice.times(1 + maxPriceDeviation).toDecimalPlaces(2, Decimal.ROUND_DOWN)
  return { field: 'price', text: 'c2c.priceRange', values: { min: min.toFixed(), max: max.toFixed() } }
}

function amountProblem(terms: Terms, adLimits: AdLimits): Problem | undefined {
  const amount = parseTypedAmount(terms.amount)
  const amountError = (text: WebTextKey, value: unknown): Problem => ({
    field: 'amount',
    text,
    values: { amount: `${formatDecimal(value)} ${terms.coin}` },
  })
  if (!amount?.greaterThan(0)) return { field: 'amount', text: 'c2c.noAdAmount' }
  if (amount.lessThan(adLimits.minAmount ?? 0)) return amountError('c2c.adAtLeast', adLimits.minAmount ?? 0)
  // One order of the largest size has to be able to take the whole ad: a limit of 1000 at a price
  // of 5 allows 200 coins. The check is skipped when no such amount can be calculated.
  const maxAmount = quantityFor(adLimits.maxOrder, priceOf(terms, adLimits), 2)
  if (maxAmount && amount.greaterThan(maxAmount)) return amountError('c2c.adAtMost', maxAmount)
  // Buyers may ask for more coins than they own, as only sellers have to hand them over.
  return terms.side === 'seller' && amount.greaterThan(adLimits.balance ?? 0)
    ? amountError('c2c.notEnough', adLimits.balance ?? 0)
    : undefined
}

function limitProblem(terms: Terms, adLimits: AdLimits): Problem | undefined {
  const [minOrder, maxOrder] = [parseTypedAmount(terms.minOrder), parseTypedAmount(terms.maxOrder)]
  const { total } = summaryOf(terms, adLimits)
  const inCurrency = (value: unknown) => ({ amount: `${formatDecimal(value, 2)} ${terms.currency}` })
  if (!minOrder?.greaterThan(0)) return { field: 'minOrder', text: 'c2c.inputMin' }
  if (minOrder.lessThan(adLimits.minOrder ?? 0))
    return { field: 'minOrder', text: 'c2c.atLeast', values: inCurrency(adLimits.minOrder ?? 0) }
  // The total is unknown without a price, and then there is nothing to compare. Only the minimum
  // is held to the total; the maximum may be higher.
  if (total && minOrder.greaterThan(total))
    return { field: 'minOrder', text: 'c2c.leastAboveTotal', values: inCurrency(total) }
  if (!maxOrder?.greaterThan(0)) return { field: 'maxOrder', text: 'c2c.inputMax' }
  // Nothing is greater than `Infinity`, so a missing limit never gets to the message and its `??
  // 0` is never shown.
  if (maxOrder.greaterThan(adLimits.maxOrder ?? Infinity))
    return { field: 'maxOrder', text: 'c2c.atMost', values: inCurrency(adLimits.maxOrder ?? 0) }
  // Compared last, when both values are known to be valid. Equal limits pass, and for 400 and 300
  // the minimum is reported.
  return minOrder.greaterThan(maxOrder) ? { field: 'minOrder', text: 'c2c.aboveMin' } : undefined
}
