import { floatOperate } from './arithmetic'
import { toNumberString } from './exact'

/** A fraction in percent, cut to two decimals. */
export const percentText = (fraction: number): string =>
  `${toNumberString(floatOperate('multiply', fraction, 100) ?? 0, 2)}%`

/** The 24-hour change in percent. Only a rise has a sign of its own. What has just begun to trade has none yet. */
export const changeText = (chg = 0): string => (chg > 0 ? '+' : '') + percentText(chg)
