import { figure, numberFormat } from '@common/numbers'
import type { Figure } from '@common/records/wallets'

/** What a member has reached or received, in USDT: to the cent is exact enough, and never too much. */
export const cents = (amount: Figure | undefined): string => figure(amount, 2)

/** What is missing for a reward: so much is enough. */
export const centsMissing = (amount: number): string =>
  numberFormat(amount, { decimals: 2, rounding: 'ceil' })
