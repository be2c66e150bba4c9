import { figure } from '@common/numbers'
import type { TradeSide } from '@common/records/c2c/sides'
import type { Figure } from '@common/records/wallets'
import type { TextOf } from '@common/texts/web'

/** What a completed order has brought to its buyer, or taken from its seller. */
export const completedText = (side: TradeSide, amount: Figure | undefined, unit: string, t: TextOf): string =>
  `${t(side === 'buyer' ? 'hasArrived' : 'haveSold')} ${figure(amount)} ${unit}`
