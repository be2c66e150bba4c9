import type { Numeric } from '@common/numbers'
import { createDecimal, Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { SpotSymbol } from '@common/records/markets'
import type { Sums } from '../order'
import { byValue, type Entry, limit, market } from './entry'

/** What market and wallet say about an order. */
export interface OrderContext {
  terms: Pick<SpotSymbol, 'coinScale' | 'baseCoinScale' | 'minTurnover'>
  /** 0 while nobody knows it. */
  lastPrice: Numeric
  /** What the member can spend and sell. Nothing while it isn't known. */
  balance?: { quote: Numeric; coin: Numeric }
}

/** What comes of an entry. Quantities are in the coin that is traded, the rest is in the quote coin. */
export interface Summary extends Sums {
  mostValue?: Decimal
  quantity: Decimal
  value: Decimal
}

const none = new Decimal(0)
/** Amounts in the quote coin have so many decimals. */
export const valueScale = 2
export const cutValue = (value: Decimal) => value.toDecimalPlaces(valueScale)

export function summaryOf(entry: Entry, situation: OrderContext): Summary {
  const { terms, lastPrice } = situation
  const { coinScale, minTurnover } = terms
  const typed = entry.kind === limit ? parseTypedAmount(entry.price) : undefined
  const price = typed?.isPositive() && !typed.isZero() ? typed : createDecimal(lastPrice)
  const isPriced = !price.isZero()
  const most = mostOf(entry, situation, price)
  return {
    price,
    most,
    mostValue: most && cutValue(most.times(price)),
    least:
      isPriced && minTurnover > 0
        ? createDecimal(minTurnover).div(price).toDecimalPlaces(coinScale, Decimal.ROUND_UP)
        : none,
    ...(entry.percent ? shareOf : amountOf)(entry, situation, price, most),
  }
}

function mostOf({ side }: Entry, { terms, balance }: OrderContext, price: Decimal): Decimal | undefined {
  if (!balance) return undefined
  if (side === 'SELL') return createDecimal(balance.coin).toDecimalPlaces(terms.coinScale)
  const quote = createDecimal(balance.quote)
  if (price.isZero()) return quote.isZero() ? none : undefined
  return quote.div(price).toDecimalPlaces(terms.coinScale)
}

type Amounts = Pick<Summary, 'quantity' | 'value'>

/** A share of the balance. */
function shareOf(entry: Entry, situation: OrderContext, price: Decimal): Amounts {
  const { terms, balance } = situation
  const part = (whole: Numeric = 0) => createDecimal(whole).times(entry.percent).div(100)
  if (entry.side === 'SELL') {
    const quantity = part(balance?.coin).toDecimalPlaces(terms.coinScale)
    return { quantity, value: cutValue(quantity.times(price)) }
  }
  const spent = part(balance?.quote)
  const quantity = price.isZero() ? none : spent.div(price).toDecimalPlaces(terms.coinScale)
  // At the market a quantity is bought for what it is worth, and no more.
  const isBought = entry.kind === market && entry.unit !== byValue
  return { quantity, value: isBought ? valueOf(quantity, price, situation) : cutValue(spent) }
}

/** What was typed, and the same in the other unit. */
function amountOf(entry: Entry, situation: OrderContext, price: Decimal, most?: Decimal): Amounts {
  const { terms, balance } = situation
  const amount = parseTypedAmount(entry.amount) ?? none
  if (entry.unit !== byValue) return { quantity: amount, value: valueOf(amount, price, situation) }
  if (price.isZero()) return { quantity: none, value: amount }
  // At a limit the smallest value that is accepted must not fall below itself.
  const rounding = entry.kind === limit ? Decimal.ROUND_UP : Decimal.ROUND_DOWN
  const quantity = nearest(amount.div(price), 10).toDecimalPlaces(terms.coinScale, rounding)
  // But a trader who spends all that he has gets no more than that can pay.
  const isPayable = entry.side === 'BUY' && balance && amount.lessThanOrEqualTo(balance.quote)
  return { quantity: isPayable && most?.lessThan(quantity) ? most : quantity, value: amount }
}

/** Rounded to what the quote coin has, but never up to more than the balance that covers it. */
function valueOf(quantity: Decimal, price: Decimal, { terms, balance }: OrderContext): Decimal {
  const exact = quantity.times(price)
  const value = nearest(exact, terms.baseCoinScale)
  const isPayable = balance && exact.lessThanOrEqualTo(balance.quote) && value.greaterThan(balance.quote)
  return cutValue(isPayable ? exact : value)
}

const nearest = (value: Decimal, decimals: number) => value.toDecimalPlaces(decimals, Decimal.ROUND_HALF_UP)
