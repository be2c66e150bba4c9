/** The C2C socket carries notices about orders and the chats of orders. Joining a channel requires the member's session. */
export const c2cSocketPath = '/ws-ctc-chat'

export const noticeChannels = {
  chat: 'ORDER_NOTICE_CHAT',
  /** The buyer has paid, and the member has to release the coins. */
  release: 'ORDER_NOTICE_RELEASE',
  /** The member has to pay. */
  transfer: 'ORDER_NOTICE_TRANSFER',
} as const

export type NoticeKind = keyof typeof noticeChannels

export interface OrderNotice {
  channel: (typeof noticeChannels)[NoticeKind]
  /** The recipient. */
  uId?: string | number
  otcOrderNo: string | number
  msgId?: string | number
  /** The name of the other member. */
  nickName?: string
  /** 1: the order is on an ad of the recipient. */
  orderRole?: number
  /** Whether the taker of the ad buys. */
  buyFlag?: boolean
}

export const chatChannel = 'ORDER_CHAT'

/** The history of a chat is sent as a list of these. */
export interface ChatMessage {
  otcOrderNo: string | number
  fromUid: string | number
  toUid: string | number
  msgContent: string
  /** A new message has both times. One that is delivered twice has the same `time`. */
  createTime?: number | string
  time?: number | string
}

export interface ChannelFrame {
  event: 'addChannel' | 'removeChannel' | 'sendMsg' | 'msgRead'
  channel: OrderNotice['channel'] | typeof chatChannel
  fromUid: string
  toUid?: string
  otcOrderNo?: string | number
  msgId?: string | number
  msgContent?: string
  /** 1: shell, '1': web app. */
  source: 1 | '1'
  /** The session token, for joining a channel. */
  token?: string
  time?: number
}
