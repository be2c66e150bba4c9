import type { TradeStatus } from '@common/records/c2c/trades'
import type { WebTextKey } from '@common/texts/web'

const names: Readonly<Record<TradeStatus, WebTextKey>> = {
  1: 'daifukuan',
  2: 'dengdaifangbi',
  3: 'shensuzhong',
  4: 'buyerCancelled',
  5: 'yiquxiao',
  6: 'jiaoywc',
}

export const statusName = (status: TradeStatus): WebTextKey => names[status] ?? 'lookedInto'
