import { numberFormat } from '@common/numbers'

/** What somebody has reached or received, in USDT: to the cent is exact enough, and never too much. */
export const cents = (amount: number | string | undefined): string =>
  numberFormat(amount ?? 0, { decimals: 2, zeroFormat: '0' })

/** What is missing for a reward: so much is enough. */
export const centsMissing = (amount: number): string =>
  numberFormat(amount, { decimals: 2, rounding: 'ceil' })
