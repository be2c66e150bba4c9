import { form } from './endpoint'

/** Trades of members with each other. */
export const c2c = {
  orders: form<{ pageNo?: number; pageSize?: number; status?: number; isFinish?: number }>(
    '/otc/ctc-trade-order/history',
    { pageNo: 1, pageSize: 20 },
  ),
  sellOrder: form<{ orderNo: string }>('/otc/ctc-sell-order/detail'),
  /** One of the member's sales that has been paid and waits for its coins, if there is any. */
  paidSale: form<object, { orderNo: string } | undefined>('/otc/ctc-order-chat/order/ctc-notice'),
}

/** What the socket of members who trade with each other tells one of them, and on which of its channels. */
export const noticeChannels = {
  /** The other one has written. */
  chat: 'ORDER_NOTICE_CHAT',
  /** The member has been paid, and is to release the coins. */
  release: 'ORDER_NOTICE_RELEASE',
  /** The member is to pay. */
  transfer: 'ORDER_NOTICE_TRANSFER',
} as const

export type NoticeKind = keyof typeof noticeChannels

export interface OrderNotice {
  channel: (typeof noticeChannels)[NoticeKind]
  /** Whom it is for. */
  uId?: string | number
  otcOrderNo: string | number
  /** Of a chat message. */
  msgId?: string | number
  /** Whom the member trades with. */
  nickName?: string
  /** 1: the order came in on an ad of the member's own. */
  orderRole?: number
  /** Does the member buy? */
  buyFlag?: boolean
}
