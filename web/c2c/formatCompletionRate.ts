import { formatDecimal } from '@common/numbers'
import { toDecimalOrZero } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'

/** Formats the share of completed trades: 0.9567 → "95.67%". */
export const formatCompletionRate = (share?: DecimalValue): string =>
  `${formatDecimal(toDecimalOrZero(share).times(100), 2, { isPadded: true })}%`
