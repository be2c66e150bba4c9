import { createDecimal } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'
import { costOfOne, mostContracts as mostFor } from '../contract/summary'

type Terms = Parameters<typeof costOfOne>[0]

/** The leverages that the slider names, for contracts up to a highest one. */
const scales = [
  { upTo: 50, marks: [1, 10, 20, 30, 40] },
  { upTo: 75, marks: [1, 15, 30, 45, 60] },
  { upTo: 100, marks: [1, 25, 50, 75] },
  { upTo: 125, marks: [1, 25, 50, 75, 100] },
]

export function marksUpTo(highest: number): number[] {
  const marks = scales.find(({ upTo }) => highest <= upTo)?.marks
  return marks ? [...marks.filter((mark) => mark < highest), highest] : []
}

/** How many contracts the balance opens; none at a leverage that is still being typed. */
export function mostContracts(
  balance: DecimalValue | undefined,
  {
    price,
    leverage,
    shareNumber = 0,
    openFee = 0,
  }: Partial<Terms> & { price?: DecimalValue; leverage?: DecimalValue },
): number {
  if (!Number(leverage)) return 0
  const cost = costOfOne({ shareNumber, openFee }, createDecimal(price || 0), leverage || 0)
  return mostFor(balance || 0, cost).toNumber()
}
