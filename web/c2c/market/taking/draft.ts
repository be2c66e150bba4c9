import { formatFiatAmount } from '@common/numbers/fiatAmounts'
import { formatDecimal, type Numeric } from '@common/numbers'
import { toDecimal, Decimal } from '@common/numbers/decimal'
import type { Ad } from '@common/records/c2c/ads'
import type { PayTypeOption, PayType } from '@common/records/c2c/paymentMethods'
import type { WebTextKey } from '@common/texts/web'
import { brokenLimit, quantityLimits } from '../../../deals/sums'
import type { Side } from '../../../deals/useAmountPair'

/** So many decimals a quantity has here. */
export const quantityDecimals = 2

type Terms = Pick<Ad, 'side' | 'coinPrice' | 'minLimit' | 'maxLimit' | 'coinUnit' | 'frenchCurrency'>

/** What a taker wants of an ad: a sum or a quantity, whichever he has typed, and what the other one comes to. */
export interface OrderDraft {
  typed: Side
  sum?: Decimal
  quantity?: Decimal
  /** What a seller owns, once that is known. */
  balance?: Numeric
}

export interface Problem {
  /** The field that it is about. */
  at: Side
  text: WebTextKey
  /** Fills the text. */
  amount?: string
}

/** The ad's limits for either field. Those of a quantity are rounded, and the exchange knows that. */
export function limitsOf({ coinPrice, minLimit, maxLimit }: Terms) {
  const sum = { least: minLimit, most: maxLimit }
  return { sum, quantity: quantityLimits(sum, coinPrice, quantityDecimals, Decimal.ROUND_HALF_UP) }
}

/** The first thing that is in the way of an order. */
export function problemWith(ad: Terms, { typed, balance, ...wish }: OrderDraft): Problem | undefined {
  const amount = wish[typed]
  const owned = ad.side === 'seller' ? toDecimal(balance) : undefined
  if (owned && (!owned.greaterThan(0) || wish.quantity?.greaterThan(owned)))
    return { at: 'quantity', text: 'c2c.notEnough', amount: withCoin(owned.toFixed(), ad.coinUnit) }
  if (!amount?.greaterThan(0)) return { at: typed, text: 'c2c.noAmount' }
  const limits = limitsOf(ad)[typed]
  const broken = brokenLimit(amount, limits)
  if (broken !== 'least' && broken !== 'most') return undefined
  const limit = limits[broken] ?? 0
  return {
    at: typed,
    text: broken === 'least' ? 'c2c.atLeast' : 'c2c.atMost',
    amount: typed === 'sum' ? formatFiatAmount(limit, ad.frenchCurrency) : withCoin(limit, ad.coinUnit),
  }
}

const withCoin = (amount: Numeric, coin: string) => `${formatDecimal(amount, 2)} ${coin}`

/** The member's own accounts on which the buyer of an ad can pay him. */
export const usablePaymentMethods = (groups: readonly PayTypeOption[], ways: readonly PayType[]) =>
  groups.filter(({ payType }) => ways.includes(payType)).flatMap(({ receiveInfos }) => receiveInfos ?? [])
