import { form } from './endpoint'

/** Trades of members with each other. */
export const c2c = {
  orders: form<{ pageNo?: number; pageSize?: number; status?: number; isFinish?: number }>(
    '/otc/ctc-trade-order/history',
    { pageNo: 1, pageSize: 20 },
  ),
  sellOrder: form<{ orderNo: string }>('/otc/ctc-sell-order/detail'),
  notices: form('/otc/ctc-order-chat/order/ctc-notice'),
}
