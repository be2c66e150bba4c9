import { floatOperate } from './arithmetic'
import { toNumberString } from './exact'

/** Formats a fraction in percent, cut to two decimals. */
export const formatPercent = (fraction: number): string =>
  `${toNumberString(floatOperate('multiply', fraction, 100) ?? 0, 2)}%`

/** Returns a change in percent, rounded as it is shown. */
export const toRoundedPercent = (chg: number | undefined): number => Math.round(Number(chg) * 10_000) / 100

export function formatChange(chg: number | undefined): string {
  const percent = toRoundedPercent(chg)
  return Number.isNaN(percent) ? '--' : `${percent > 0 ? '+' : ''}${(percent || 0).toFixed(2)}%`
}
