import { figure } from '@common/numbers'
import { amountOrZero } from '@common/numbers/decimal'
import type { Figure } from '@common/records/wallets'

/** How many of his trades a member has completed, from a share of 1: "95.67%". */
export const completionRate = (share?: Figure): string =>
  `${figure(amountOrZero(share).times(100), 2, { isPadded: true })}%`
