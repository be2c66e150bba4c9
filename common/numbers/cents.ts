import { floatOperate } from './arithmetic'
import { figure, numberFormat } from './index'

/**
 * Formats a reward, a progress or a balance. USDT is cut to cents; other coins keep all decimals, because a small amount of
 * them can be valuable.
 */
export const cents = (amount: number | string | undefined, coin?: string): string =>
  figure(amount, !coin || coin === 'USDT' ? 2 : undefined)

/** Returns the USDT missing to reach an amount, rounded up. */
export const centsMissing = (required: number, reached: number): string =>
  numberFormat(floatOperate('subtract', required, reached), { decimals: 2, rounding: 'ceil' })
