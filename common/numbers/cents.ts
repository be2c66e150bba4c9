import { floatOperate } from './arithmetic'
import { figure, numberFormat } from './index'

/**
 * What a member has reached, received or left of something: of USDT to the cent, which is exact enough and never too much.
 * A little of a dear coin is worth something, so of others every digit counts.
 */
export const cents = (amount: number | string | undefined, coin?: string): string =>
  figure(amount, !coin || coin === 'USDT' ? 2 : undefined)

/** What is missing for a reward, in USDT: so much is enough. */
export const centsMissing = (wanted: number, reached: number): string =>
  numberFormat(floatOperate('subtract', wanted, reached), { decimals: 2, rounding: 'ceil' })
