/*
 * Turns an earn holding into labelled values. Whether it has a term decides two things: a fixed
 * holding gets two additional dates and another label for its rate. The remaining facts are the
 * same for both kinds.
 */
import { formatTime } from '@common/time/dates'
import { formatDecimal, formatSmallDecimal } from '@common/numbers'
import { toDecimal } from '@common/numbers/decimal'
import type { EarnOrder } from '@common/records/earn'
import type { WebTextKey } from '@common/texts/web'

export interface Fact {
  text: WebTextKey
  value: string
  isGain?: boolean
}

export const formatHoldingTime = (time?: number): string => formatTime(time, 'yyyy-MM-dd hh:mm', '--')

/** Holdings have no product type; a term makes them fixed. */
export const isFixed = ({ term }: Pick<EarnOrder, 'term'>): boolean => term > 0

export function factsOf(holding: EarnOrder): Fact[] {
  const { symbol, count, apy, incomeYesterday, incomeTotal, usdtValue, dateCreated, dateInterested } = holding
  const isFixedTerm = isFixed(holding)
  // Only used for a fixed holding; a flexible one spreads an empty array instead.
  const dates: Fact[] = [
    { text: 'finance.applyDate', value: formatHoldingTime(dateCreated) },
    { text: 'finance.lastProfixDate', value: formatHoldingTime(dateInterested) },
  ]
  // `apy` is a fraction, so 0.05 is multiplied by 100 and shown as `5.00%`. Quantity and income
  // carry the symbol of the coin, while the value at the end has no unit.
  return [
    { text: 'c2c.number', value: `${formatDecimal(count)} ${symbol}` },
    ...(isFixedTerm ? dates : []),
    {
      text: isFixedTerm ? 'finance.redemptionApr' : 'finance.apr',
      value: `${formatDecimal(toDecimal(apy)?.times(100), 2, { isPadded: true })}%`,
      isGain: true,
    },
    {
      text: 'finance.yesterdayRevenue',
      value: `${formatSmallDecimal(incomeYesterday)} ${symbol}`,
      isGain: true,
    },
    { text: 'finance.cumTotalRevenue', value: `${formatSmallDecimal(incomeTotal)} ${symbol}`, isGain: true },
    { text: 'guzhi', value: formatDecimal(usdtValue, 2, { isPadded: true }) },
  ]
}
