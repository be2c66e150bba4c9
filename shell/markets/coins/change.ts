import { toNumberString } from '@common/numbers'
import { floatOperate } from '@common/numbers/arithmetic'

/** The 24-hour change in percent, cut to two decimals. Only a rise has a sign of its own. */
export const changeText = (chg: number): string =>
  `${chg > 0 ? '+' : ''}${toNumberString(floatOperate('multiply', chg, 100) ?? 0, 2)}%`
