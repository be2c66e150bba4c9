/*
 * Decides whether an order for an ad can go ahead and, if not, which field and text explain why.
 * The ad's limits are sums, from which limitsOf derives quantities by the price; problemWith
 * checks a seller's balance first and then holds the typed field against its limits. A separate
 * helper picks the payment methods that fit the ad.
 */
import { formatFiatAmount } from '@common/numbers/fiatAmounts'
import { formatDecimal, type Numeric } from '@common/numbers'
import { toDecimal, Decimal } from '@common/numbers/decimal'
import type { Ad } from '@common/records/c2c/ads'
import type { PayTypeOption, PayType } from '@common/records/c2c/paymentMethods'
import type { WebTextKey } from '@common/texts/web'
import { findBrokenLimit, quantityLimits } from '../../../deals/amounts'
import type { AmountField } from '../../../deals/useAmountPair'

export const quantityDecimals = 2

type Terms = Pick<Ad, 'side' | 'coinPrice' | 'minLimit' | 'maxLimit' | 'coinUnit' | 'frenchCurrency'>

export interface OrderDraft {
  typed: AmountField
  sum?: Decimal
  quantity?: Decimal
  balance?: Numeric
}

export interface Problem {
  field: AmountField
  text: WebTextKey
  amount?: string
}

/** The quantity limits are rounded; the exchange accepts the difference. */
export function limitsOf({ coinPrice, minLimit, maxLimit }: Terms) {
  const sum = { min: minLimit, max: maxLimit }
  // At a price of 7.3, sums of 100 to 1000 become quantities of 13.70 to 136.99.
  return { sum, quantity: quantityLimits(sum, coinPrice, quantityDecimals, Decimal.ROUND_HALF_UP) }
}

export function problemWith(ad: Terms, { typed, balance, ...amounts }: OrderDraft): Problem | undefined {
  const amount = amounts[typed]
  const available = ad.side === 'seller' ? toDecimal(balance) : undefined
  // The quantity counts here even if the sum was typed. A balance of 0 is reported before any
  // amount is entered, while a balance equal to the quantity is enough.
  if (available && (!available.greaterThan(0) || amounts.quantity?.greaterThan(available)))
    return { field: 'quantity', text: 'c2c.notEnough', amount: withCoin(available.toFixed(), ad.coinUnit) }
  // Stops a missing amount as well as zero, so the limits below only meet a positive one.
  if (!amount?.greaterThan(0)) return { field: typed, text: 'c2c.noAmount' }
  const limits = limitsOf(ad)[typed]
  const broken = findBrokenLimit(amount, limits)
  if (broken !== 'min' && broken !== 'max') return undefined
  const limit = limits[broken] ?? 0
  return {
    field: typed,
    text: broken === 'min' ? 'c2c.atLeast' : 'c2c.atMost',
    amount: typed === 'sum' ? formatFiatAmount(limit, ad.frenchCurrency) : withCoin(limit, ad.coinUnit),
  }
}

const withCoin = (amount: Numeric, coin: string) => `${formatDecimal(amount, 2)} ${coin}`

/**
 * Keeps the order of the groups; a group without receiveInfos adds nothing.
 */
export const usablePaymentMethods = (groups: readonly PayTypeOption[], payTypes: readonly PayType[]) =>
  groups.filter(({ payType }) => payTypes.includes(payType)).flatMap(({ receiveInfos }) => receiveInfos ?? [])
