import { formatFiatAmount } from '@common/numbers/fiatAmounts'
import { formatDecimal, type Numeric } from '@common/numbers'
import { toDecimal, Decimal } from '@common/numbers/decimal'
import type { Ad } from '@common/records/c2c/ads'
import type { PayTypeOption, PayType } from '@common/records/c2c/paymentMethods'
import type { WebTextKey } from '@common/texts/web'
import { findBrokenLimit, quantityLimits } from '../../../deals/amounts'
import type { AmountField } from '../../../deals/useAmountPair'

/** So many decimals a quantity has here. */
export const quantityDecimals = 2

type Terms = Pick<Ad, 'side' | 'coinPrice' | 'minLimit' | 'maxLimit' | 'coinUnit' | 'frenchCurrency'>

/** What a taker wants of an ad: a sum or a quantity, whichever he has typed, and what the other one comes to. */
export interface OrderDraft {
  typed: AmountField
  sum?: Decimal
  quantity?: Decimal
  /** What a seller owns, once that is known. */
  balance?: Numeric
}

export interface Problem {
  /** The field that it is about. */
  at: AmountField
  text: WebTextKey
  /** Fills the text. */
  amount?: string
}

/** The ad's limits for either field. Those of a quantity are rounded, and the exchange knows that. */
export function limitsOf({ coinPrice, minLimit, maxLimit }: Terms) {
  const sum = { min: minLimit, max: maxLimit }
  return { sum, quantity: quantityLimits(sum, coinPrice, quantityDecimals, Decimal.ROUND_HALF_UP) }
}

/** The first thing that is in the way of an order. */
export function problemWith(ad: Terms, { typed, balance, ...amounts }: OrderDraft): Problem | undefined {
  const amount = amounts[typed]
  const available = ad.side === 'seller' ? toDecimal(balance) : undefined
  if (available && (!available.greaterThan(0) || amounts.quantity?.greaterThan(available)))
    return { at: 'quantity', text: 'c2c.notEnough', amount: withCoin(available.toFixed(), ad.coinUnit) }
  if (!amount?.greaterThan(0)) return { at: typed, text: 'c2c.noAmount' }
  const limits = limitsOf(ad)[typed]
  const broken = findBrokenLimit(amount, limits)
  if (broken !== 'min' && broken !== 'max') return undefined
  const limit = limits[broken] ?? 0
  return {
    at: typed,
    text: broken === 'min' ? 'c2c.atLeast' : 'c2c.atMost',
    amount: typed === 'sum' ? formatFiatAmount(limit, ad.frenchCurrency) : withCoin(limit, ad.coinUnit),
  }
}

const withCoin = (amount: Numeric, coin: string) => `${formatDecimal(amount, 2)} ${coin}`

/** The member's own accounts on which the buyer of an ad can pay him. */
export const usablePaymentMethods = (groups: readonly PayTypeOption[], payTypes: readonly PayType[]) =>
  groups.filter(({ payType }) => payTypes.includes(payType)).flatMap(({ receiveInfos }) => receiveInfos ?? [])
