import { formatDecimal } from '@common/numbers'
import { toDecimalOrZero } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'

/** How many of his trades a member has completed, from a share of 1: "95.67%". */
export const formatCompletionRate = (share?: DecimalValue): string =>
  `${formatDecimal(toDecimalOrZero(share).times(100), 2, { isPadded: true })}%`
