import { floatOperate } from './arithmetic'
import { formatDecimal, numberFormat } from '.'

/**
 * Formats a reward, a progress or a balance. USDT is cut to cents; other coins keep all decimals, because a small amount of
 * them can be valuable.
 */
export const formatCents = (amount: number | string | undefined, coin?: string): string =>
  formatDecimal(amount, !coin || coin === 'USDT' ? 2 : undefined)

export const formatMissingCents = (required: number, reached: number): string =>
  numberFormat(floatOperate('subtract', required, reached), { decimals: 2, rounding: 'ceil' })
