import { floatOperate } from './arithmetic'
import { toNumberString } from './exact'

/** A fraction in percent, cut to two decimals. */
export const percentText = (fraction: number): string =>
  `${toNumberString(floatOperate('multiply', fraction, 100) ?? 0, 2)}%`

/** The 24-hour change in percent. Only a rise has a sign of its own. */
export const changeText = (chg: number): string => (chg > 0 ? '+' : '') + percentText(chg)
