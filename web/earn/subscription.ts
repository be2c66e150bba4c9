import { formatDecimal } from '@common/numbers'
import { toDecimal, toDecimalOrZero, type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { EarnProduct, EarnSubscription } from '@common/records/earn'
import type { DecimalValue } from '@common/records/wallets'
import type { WebTextKey } from '@common/texts/web'
import { rateOf } from './rates'

/** Fixed products run for a term, others until they are redeemed. */
export const isFixed = ({ type }: Pick<EarnProduct, 'type'>): boolean => type === 0

export interface Summary {
  amount?: Decimal
  /** Per day for a flexible product, for the whole term of a fixed one. */
  income?: Decimal
}

export function summaryOf(typed: string, product: EarnProduct): Summary {
  const amount = parseTypedAmount(typed)
  if (!amount?.greaterThan(0)) return {}
  const days = isFixed(product) ? product.term : 1
  return { amount, income: amount.times(rateOf(product)).times(days).dividedBy(365) }
}

/** The first error: a text key, and the value for its placeholder {number} or for its end. */
export function problemWith(
  { amount }: Summary,
  { count, countMin, countMax, symbol }: EarnProduct,
  balance: DecimalValue,
): readonly [WebTextKey, string?] | undefined {
  if (!amount) return ['finance.enterCoinQuantity']
  if (amount.greaterThan(balance)) return ['yuebuzu']
  if (amount.greaterThan(toDecimal(count) ?? Infinity))
    return ['finance.stockOutTip', `${formatDecimal(count)} ${symbol}`]
  if (isSet(countMin) && amount.lessThan(countMin))
    return ['finance.minAmount', `${formatDecimal(countMin)} ${symbol}`]
  if (isSet(countMax) && amount.greaterThan(countMax))
    return ['finance.maxAmount', `${formatDecimal(countMax)} ${symbol}`]
  return undefined
}

const isSet = (limit?: DecimalValue): limit is DecimalValue => toDecimalOrZero(limit).greaterThan(0)

export function limitsOf({ countMin, countMax, symbol }: EarnProduct): readonly [WebTextKey | '', string] {
  const [hasMin, hasMax] = [isSet(countMin), isSet(countMax)]
  if (hasMin && hasMax) return ['', `${formatDecimal(countMin)} - ${formatDecimal(countMax)} ${symbol}`]
  if (hasMin) return ['finance.minAmount', `${formatDecimal(countMin)} ${symbol}`]
  return hasMax ? ['finance.maxAmount', `${formatDecimal(countMax)} ${symbol}`] : ['', '--']
}

type Dates = Partial<
  Pick<EarnProduct, 'dateSubscribe' | 'dateInterest' | 'dateFirstReward' | 'dateAutoSubscribe'>
>

export const datesOf = (subscription: Partial<EarnSubscription>): Dates => ({
  dateSubscribe: subscription.dateSumbit,
  dateInterest: subscription.datePass,
  dateFirstReward: subscription.dateFirstReward,
  dateAutoSubscribe: subscription.dateAutoSubscribe,
})

export function calendarOf(dates: Dates, isFixedTerm: boolean): { text: WebTextKey; time?: number }[] {
  if (!dates.dateSubscribe) return []
  const rows: { text: WebTextKey; time?: number }[] = [
    { text: 'finance.applyDate', time: dates.dateSubscribe },
    { text: 'finance.startProfixDate', time: dates.dateInterest },
    { text: 'finance.onceDate', time: dates.dateFirstReward },
  ]
  const { dateAutoSubscribe: end } = dates
  return isFixedTerm && end ? [...rows, { text: 'finance.autoApplyTypeFlexible', time: end }] : rows
}
