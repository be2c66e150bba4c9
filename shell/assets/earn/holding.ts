/*
 * Turns earn holdings into texts for amounts and rates, tells whether all terms share one rate,
 * and filters holdings by symbol.
 */
import { formatSmallDecimal, toNumberString } from '@common/numbers'
import { toDecimalOrZero } from '@common/numbers/decimal'
import type { EarnHolding } from '@common/records/earn'
import type { DecimalValue } from '@common/records/wallets'

/**
 * A missing or empty amount is shown as 0.
 */
export const formatEarnAmount = (amount: DecimalValue | undefined, coin: string): string =>
  `${formatSmallDecimal(amount || 0)} ${coin}`

export function formatYearlyRate({ apy, apyGap }: Pick<EarnHolding, 'apy' | 'apyGap'>): string {
  // Added as decimals, because plain numbers make 0.05 + 0.01 slightly more than 0.06. A missing
  // part counts as zero.
  const sum = toDecimalOrZero(apy).plus(toDecimalOrZero(apyGap))
  return `${toNumberString(sum.times(100), 2, 7)}%`
}

/** Each term has its own rate, but the exchange only returns the best one. */
export const hasSingleRate = ({ orderList = [] }: Partial<Pick<EarnHolding, 'orderList'>>): boolean =>
  orderList.every(({ term }) => term === orderList[0]?.term)

export const filterBySymbol = (holdings: readonly EarnHolding[], text: string): readonly EarnHolding[] => {
  // Blank text becomes an empty string, which each symbol includes, so nothing is filtered out.
  const searched = text.trim().toLowerCase()
  return holdings.filter(({ symbol }) => symbol.toLowerCase().includes(searched))
}
