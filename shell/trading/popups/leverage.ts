/*
 * Works out the marks to offer for a maximum leverage, and how many whole contracts a balance pays
 * for at a given leverage. The two functions share no state.
 */
import { createDecimal } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'
import { contractCost, maxContracts } from '../contract/summary'

type Terms = Parameters<typeof contractCost>[0]

/**
 * Must stay in ascending order of `upTo`, because the first scale that reaches the maximum is
 * taken. A maximum of 20 uses the first one: 1 and 10 lie below it, then 20 itself is added.
 */
const scales = [
  { upTo: 50, marks: [1, 10, 20, 30, 40] },
  { upTo: 75, marks: [1, 15, 30, 45, 60] },
  { upTo: 100, marks: [1, 25, 50, 75] },
  { upTo: 125, marks: [1, 25, 50, 75, 100] },
]

export function createMarks(maxLeverage: number): number[] {
  const marks = scales.find(({ upTo }) => maxLeverage <= upTo)?.marks
  return marks ? [...marks.filter((mark) => mark < maxLeverage), maxLeverage] : []
}

/** The number of contracts that a balance can open; 0 without a valid leverage. */
export function maxPosition(
  balance: DecimalValue | undefined,
  {
    price,
    leverage,
    shareNumber = 0,
    openFee = 0,
  }: Partial<Terms> & { price?: DecimalValue; leverage?: DecimalValue },
): number {
  // An empty field gives 0 and a missing one NaN; both end here, before a cost is worked out.
  if (!Number(leverage)) return 0
  const cost = contractCost({ shareNumber, openFee }, createDecimal(price || 0), leverage || 0)
  return maxContracts(balance || 0, cost).toNumber()
}
