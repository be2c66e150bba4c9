/*
 * Words the result of a completed order by side: 100 USDT reads as the `hasArrived` or `haveSold`
 * text plus `100 USDT`.
 */
import { formatDecimal } from '@common/numbers'
import type { TradeSide } from '@common/records/c2c/sides'
import type { DecimalValue } from '@common/records/wallets'
import type { Translate } from '@common/texts/web'

export const completedText = (
  side: TradeSide,
  amount: DecimalValue | undefined,
  unit: string,
  t: Translate,
): string => `${t(side === 'buyer' ? 'hasArrived' : 'haveSold')} ${formatDecimal(amount)} ${unit}`
