import { formatDecimal, toPlainDecimal } from '@common/numbers'
import { toDecimal, toDecimalOrZero, createDecimal, Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { AdBounds, OwnAd } from '@common/records/c2c/ads'
import type { TradeSide } from '@common/records/c2c/sides'
import type { WebTextKey } from '@common/texts/web'
import { quantityFor, quantityLimits, sumFor } from '../../../deals/sums'
import { marketCoin } from '../../marketCoin'

/** What the member says about his ad, as he has typed it. */
export interface Terms {
  side: TradeSide
  coin: string
  currency: string
  /** Either he names a price, or how far he stays from that of the coin. */
  pricing: 'fixed' | 'floating'
  price: string
  /** In percent, above the coin's price or below it. */
  rate: string
  isBelow: boolean
  /** In coins. */
  amount: string
  /** What one order may cost. */
  least: string
  most: string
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
  least: '',
  most: '',
}

export function termsOf(ad: OwnAd): Terms {
  const percent = toDecimalOrZero(ad.floatRate).times(100)
  const isFloating = ad.priceType === 2
  return {
    side: ad.side,
    coin: ad.coinUnit,
    currency: ad.frenchCurrency,
    pricing: isFloating ? 'floating' : 'fixed',
    price: isFloating ? '' : toPlainDecimal(ad.coinPrice),
    rate: isFloating ? percent.abs().toFixed() : '',
    isBelow: percent.isNegative() && !percent.isZero(),
    // What is gone already isn't offered a second time.
    amount: toPlainDecimal(ad.remainAmount),
    least: toPlainDecimal(ad.minLimit),
    most: toPlainDecimal(ad.maxLimit),
  }
}

/** What the exchange says about ads of this side, coin and currency. Nothing bounds what it says nothing about. */
export interface Room {
  reference?: Decimal
  /** The price of the best ad on this side. */
  best?: Decimal
  smallest?: Decimal
  balance?: Decimal
  least?: Decimal
  most?: Decimal
  /** In percent, to either side of the coin's price. */
  rates: { least: Decimal; most: Decimal }
}

export function roomFor({ coin, currency }: Pick<Terms, 'coin' | 'currency'>, bounds?: AdBounds): Room {
  const known = bounds?.coinSelectVOS.find(({ unit }) => unit === coin)
  const money = bounds?.frenchCurrencyVOS.find(({ name }) => name === currency)
  const floating = bounds?.priceTypeSelectVOS.find(({ type }) => type === 2)
  return {
    reference: toDecimal(known?.cnyRate),
    best: toDecimal(known?.lowestAdvertisePrice),
    smallest: toDecimal(known?.minAdvertiseAmount),
    balance: toDecimal(known?.exchangeBalance),
    least: toDecimal(money?.minOrderFrenchCurrencyAmount),
    most: toDecimal(money?.maxOrderFrenchCurrencyAmount),
    rates: {
      least: toDecimalOrZero(floating?.minFloatRate).times(100),
      most: toDecimalOrZero(floating?.maxFloatRate).times(100),
    },
  }
}

/** With its sign; nothing while there is no digit. */
export function rateOf({ rate, isBelow }: Pick<Terms, 'rate' | 'isBelow'>): Decimal | undefined {
  const typed = parseTypedAmount(rate)
  return isBelow ? typed?.negated() : typed
}

/** What a coin costs by these terms. The exchange cuts floating prices to cents. */
export function priceOf(terms: Terms, { reference }: Room): Decimal | undefined {
  if (terms.pricing === 'fixed') return parseTypedAmount(terms.price)
  const rate = rateOf(terms) ?? createDecimal(0)
  return reference?.times(rate.plus(100)).div(100).toDecimalPlaces(2)
}

/** What follows from the terms: price and value of the whole ad, and how many coins one order is about. */
export function summaryOf(terms: Terms, room: Room) {
  const price = priceOf(terms, room)
  const isPriced = terms.pricing === 'fixed' ? terms.price !== '' : terms.rate !== ''
  const orders = { least: parseTypedAmount(terms.least), most: parseTypedAmount(terms.most) }
  return {
    price,
    total: sumFor(parseTypedAmount(terms.amount), price),
    coins: quantityLimits(orders, isPriced ? price : undefined, 2),
  }
}

/** The limits of one order that suit a price and an amount; nothing while one of them is missing. */
export function fittingLimits(terms: Terms, room: Room): Pick<Terms, 'least' | 'most'> | undefined {
  const { total } = summaryOf(terms, room)
  const { least, most } = room
  if (!total?.greaterThan(0) || !least || !most) return undefined
  return { least: least.toFixed(), most: Decimal.min(total, most).toDecimalPlaces(2).toFixed() }
}

export interface Problem {
  at: 'price' | 'rate' | 'amount' | 'least' | 'most'
  text: WebTextKey
  values?: Record<string, string>
}

/** A fixed price may be so far from that of the coin, as a fraction. */
const widest = 0.2

/** The first thing that is wrong with the terms. */
export function problemWith(terms: Terms, room: Room): Problem | undefined {
  return priceProblem(terms, room) ?? amountProblem(terms, room) ?? limitProblem(terms, room)
}

function priceProblem(terms: Terms, { reference, rates }: Room): Problem | undefined {
  if (terms.pricing === 'floating') {
    const rate = rateOf(terms)
    if (!rate) return { at: 'rate', text: 'c2c.noRate' }
    const isInside = !rate.lessThan(rates.least) && !rate.greaterThan(rates.most)
    const values = { min: rates.least.toFixed(), max: rates.most.toFixed() }
    return isInside ? undefined : { at: 'rate', text: 'c2c.rateRange', values }
  }
  const price = parseTypedAmount(terms.price)
  if (!price?.greaterThan(0)) return { at: 'price', text: 'c2c.noPrice' }
  const usual = reference?.greaterThan(0) ? reference : undefined
  if (!usual || !price.minus(usual).abs().greaterThan(usual.times(widest))) return undefined
  // Both of them can be typed, and hold.
  const min = usual.times(1 - widest).toDecimalPlaces(2, Decimal.ROUND_UP)
  const max = usual.times(1 + widest).toDecimalPlaces(2, Decimal.ROUND_DOWN)
  return { at: 'price', text: 'c2c.priceRange', values: { min: min.toFixed(), max: max.toFixed() } }
}

function amountProblem(terms: Terms, room: Room): Problem | undefined {
  const amount = parseTypedAmount(terms.amount)
  const with_ = (text: WebTextKey, value: unknown): Problem => ({
    at: 'amount',
    text,
    values: { amount: `${formatDecimal(value)} ${terms.coin}` },
  })
  if (!amount?.greaterThan(0)) return { at: 'amount', text: 'c2c.noAdAmount' }
  if (amount.lessThan(room.smallest ?? 0)) return with_('c2c.adAtLeast', room.smallest ?? 0)
  const largest = quantityFor(room.most, priceOf(terms, room), 2)
  if (largest && amount.greaterThan(largest)) return with_('c2c.adAtMost', largest)
  return terms.side === 'seller' && amount.greaterThan(room.balance ?? 0)
    ? with_('c2c.notEnough', room.balance ?? 0)
    : undefined
}

function limitProblem(terms: Terms, room: Room): Problem | undefined {
  const [least, most] = [parseTypedAmount(terms.least), parseTypedAmount(terms.most)]
  const { total } = summaryOf(terms, room)
  const sum = (value: unknown) => ({ amount: `${formatDecimal(value, 2)} ${terms.currency}` })
  if (!least?.greaterThan(0)) return { at: 'least', text: 'c2c.inputMin' }
  if (least.lessThan(room.least ?? 0))
    return { at: 'least', text: 'c2c.atLeast', values: sum(room.least ?? 0) }
  if (total && least.greaterThan(total))
    return { at: 'least', text: 'c2c.leastAboveTotal', values: sum(total) }
  if (!most?.greaterThan(0)) return { at: 'most', text: 'c2c.inputMax' }
  if (most.greaterThan(room.most ?? Infinity))
    return { at: 'most', text: 'c2c.atMost', values: sum(room.most ?? 0) }
  return least.greaterThan(most) ? { at: 'least', text: 'c2c.aboveMin' } : undefined
}
