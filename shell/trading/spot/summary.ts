/*
 * Turns the texts of a draft into the numbers of an order. `createSummary` first settles the
 * price, then the largest quantity the balance allows, and passes both on to one of two
 * calculations: a percentage of the balance or an entered amount. Each returns a quantity and a
 * value, whichever unit was entered. Rounding differs on purpose: minimums go up, maximums go
 * down, and a payable purchase must not be rounded beyond the balance.
 */
import type { Numeric } from '@common/numbers'
import { createDecimal, Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { SpotSymbol } from '@common/records/markets'
import { limitOrder, marketOrder, type OrderValues } from '../order'
import { byValue, type OrderDraft } from './draft'

export interface OrderContext {
  terms: Pick<SpotSymbol, 'coinScale' | 'baseCoinScale' | 'minTurnover'>
  /** 0 if unknown. */
  lastPrice: Numeric
  /**
   * Absent until it is known, which is different from a balance of 0.
   */
  balance?: { quote: Numeric; coin: Numeric }
}

/** Quantities are in the base coin, the rest in the quote coin. */
export interface Summary extends OrderValues {
  maxValue?: Decimal
  quantity: Decimal
  value: Decimal
}

const zero = new Decimal(0)
/** Decimals of amounts in the quote coin. */
export const valueScale = 2
/**
 * Cuts further decimals off: 249.968334 becomes 249.96.
 */
export const roundValue = (value: Decimal) => value.toDecimalPlaces(valueScale)

export function createSummary(draft: OrderDraft, context: OrderContext): Summary {
  const { terms, lastPrice } = context
  const { coinScale, minTurnover } = terms
  const entered = draft.kind === limitOrder ? parseTypedAmount(draft.price) : undefined
  // An empty or zero price field, and any market order, falls back to the last price. The price
  // stays 0 if that is unknown too, so divisions by it must be guarded.
  const price = entered?.isPositive() && !entered.isZero() ? entered : createDecimal(lastPrice)
  const isPriced = !price.isZero()
  const maxAmount = maxQuantity(draft, context, price)
  return {
    price,
    maxAmount,
    maxValue: maxAmount && roundValue(maxAmount.times(price)),
    minAmount:
      isPriced && minTurnover > 0
        ? createDecimal(minTurnover).div(price).toDecimalPlaces(coinScale, Decimal.ROUND_UP)
        : zero,
    ...(draft.percent ? amountsOfShare : amountsOfInput)(draft, context, price, maxAmount),
  }
}

function maxQuantity(
  { side }: OrderDraft,
  { terms, balance }: OrderContext,
  price: Decimal,
): Decimal | undefined {
  if (!balance) return undefined
  if (side === 'SELL') return createDecimal(balance.coin).toDecimalPlaces(terms.coinScale)
  const quote = createDecimal(balance.quote)
  // Nothing can be bought with an empty balance at whatever price, so that maximum is known even
  // now.
  if (price.isZero()) return quote.isZero() ? zero : undefined
  return quote.div(price).toDecimalPlaces(terms.coinScale)
}

type Amounts = Pick<Summary, 'quantity' | 'value'>

function amountsOfShare(draft: OrderDraft, context: OrderContext, price: Decimal): Amounts {
  const { terms, balance } = context
  const shareOfBalance = (balanceOf: Numeric = 0) => createDecimal(balanceOf).times(draft.percent).div(100)
  if (draft.side === 'SELL') {
    const quantity = shareOfBalance(balance?.coin).toDecimalPlaces(terms.coinScale)
    return { quantity, value: roundValue(quantity.times(price)) }
  }
  // Left unrounded until it has been divided, so that no part of a step is lost early.
  const spentValue = shareOfBalance(balance?.quote)
  const quantity = price.isZero() ? zero : spentValue.div(price).toDecimalPlaces(terms.coinScale)
  // A quantity bought at the market costs its value, not the whole share of the balance.
  const isBought = draft.kind === marketOrder && draft.unit !== byValue
  // 1,000 at 60,000 buys 0.01666 coins: counted in coins at the market they cost 999.6, otherwise
  // the value stays 1,000.
  return { quantity, value: isBought ? valueOf(quantity, price, context) : roundValue(spentValue) }
}

function amountsOfInput(
  draft: OrderDraft,
  context: OrderContext,
  price: Decimal,
  maxAmount?: Decimal,
): Amounts {
  const { terms, balance } = context
  const amount = parseTypedAmount(draft.amount) ?? zero
  // A quantity is kept as typed, without rounding to the coin's steps.
  if (draft.unit !== byValue) return { quantity: amount, value: valueOf(amount, price, context) }
  if (price.isZero()) return { quantity: zero, value: amount }
  // Rounded up at a limit, so that the minimum value stays valid after rounding.
  const rounding = draft.kind === limitOrder ? Decimal.ROUND_UP : Decimal.ROUND_DOWN
  // Rounding to 10 decimals first keeps a tiny excess from adding a whole step when rounding up.
  // At a price of 3, a limit value of 10 gives 3.3334.
  const quantity = roundHalfUp(amount.div(price), 10).toDecimalPlaces(terms.coinScale, rounding)
  // But never to more than the balance can pay.
  const isPayable = draft.side === 'BUY' && balance && amount.lessThanOrEqualTo(balance.quote)
  // 250 at a price of 3 rounds up to 83.3334, so the maximum of 83.3333 replaces it.
  return { quantity: isPayable && maxAmount?.lessThan(quantity) ? maxAmount : quantity, value: amount }
}

/** Rounds to the decimals of the quote coin, but not above a balance that covers the exact value. */
function valueOf(quantity: Decimal, price: Decimal, { terms, balance }: OrderContext): Decimal {
  const exact = quantity.times(price)
  const value = roundHalfUp(exact, terms.baseCoinScale)
  // With a balance of 249.9685, an exact 249.968334 is payable but its rounded 249.97 is not, so
  // the exact value is cut down instead.
  const isPayable = balance && exact.lessThanOrEqualTo(balance.quote) && value.greaterThan(balance.quote)
  return roundValue(isPayable ? exact : value)
}

const roundHalfUp = (value: Decimal, decimals: number) =>
  value.toDecimalPlaces(decimals, Decimal.ROUND_HALF_UP)
