/*
 * Declares two form calls that return a share card, found by direction and wallet or by history
 * id.
 */
import type { ShareCard } from '../records/orders'
import { form } from './endpoint'

export const positions = {
  share: form<{ direction: 'BUY' | 'SELL'; walletId: number | string }, ShareCard>(
    '/swap/order/position-share',
  ),
  shareClosed: form<{ historyId: number | string }, ShareCard>('/swap/order/position-history-share'),
}
