import { formatSmallDecimal, toNumberString } from '@common/numbers'
import { toDecimalOrZero } from '@common/numbers/decimal'
import type { EarnHolding } from '@common/records/earn'
import type { DecimalValue } from '@common/records/wallets'

/** An amount of a coin, however small. */
export const amountText = (amount: DecimalValue | undefined, coin: string): string =>
  `${formatSmallDecimal(amount || 0)} ${coin}`

/** What a year brings, with what a promotion adds: "6%". Halves are rounded up. */
export function rateText({ apy, apyGap }: Pick<EarnHolding, 'apy' | 'apyGap'>): string {
  const sum = toDecimalOrZero(apy).plus(toDecimalOrZero(apyGap))
  return `${toNumberString(sum.times(100), 2, 7)}%`
}

/** Each term has a rate of its own, and of several the exchange tells only the best. */
export const hasOneRate = ({ orderList = [] }: Partial<Pick<EarnHolding, 'orderList'>>): boolean =>
  orderList.every(({ term }) => term === orderList[0]?.term)

export const matching = (holdings: readonly EarnHolding[], text: string): readonly EarnHolding[] => {
  const wanted = text.trim().toLowerCase()
  return holdings.filter(({ symbol }) => symbol.toLowerCase().includes(wanted))
}
