/*
 * Turns a share of 1 into a percentage with two decimals, padded with zeros; a missing share
 * counts as zero.
 */
import { formatDecimal } from '@common/numbers'
import { toDecimalOrZero } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'

export const formatCompletionRate = (share?: DecimalValue): string =>
  `${formatDecimal(toDecimalOrZero(share).times(100), 2, { isPadded: true })}%`
