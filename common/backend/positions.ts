import type { ShareCard } from '../records/orders'
import { form } from './endpoint'

/** Open and closed contract positions. */
export const positions = {
  share: form<{ direction: 'BUY' | 'SELL'; walletId: number | string }, ShareCard>(
    '/swap/order/position-share',
  ),
  shareClosed: form<{ historyId: number | string }, ShareCard>('/swap/order/position-history-share'),
}
