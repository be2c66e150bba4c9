import { form } from './endpoint'

/** Open and closed contract positions. */
export const positions = {
  share: form<{ direction: 'BUY' | 'SELL'; walletId: number | string }>('/swap/order/position-share'),
  shareClosed: form<{ historyId: number | string }>('/swap/order/position-history-share'),
}
