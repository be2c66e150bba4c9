/**
 * The socket of members who trade with each other. It carries notices, which the app shows wherever it is, and the chats
 * of their orders. A member who joins one of its channels says who he is, and shows his session for it.
 */
export const c2cSocketPath = '/ws-ctc-chat'

/** What it tells a member, and on which of its channels. */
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
  /** Does the taker of the ad buy? The member himself sells then, if it is his own ad. */
  buyFlag?: boolean
}

export const chatChannel = 'ORDER_CHAT'

/** What the two of an order have written to each other. The history comes as a list of them. */
export interface ChatMessage {
  otcOrderNo: string | number
  fromUid: string | number
  toUid: string | number
  msgContent: string
  /** A new message has the second one too, so that one delivered twice is recognised. */
  createTime?: number | string
  time?: number | string
}

/** What the app says on either kind of channel. */
export interface ChannelFrame {
  event: 'addChannel' | 'removeChannel' | 'sendMsg' | 'msgRead'
  channel: OrderNotice['channel'] | typeof chatChannel
  fromUid: string
  toUid?: string
  otcOrderNo?: string | number
  msgId?: string | number
  msgContent?: string
  /** The app itself, or one of its web screens. */
  source: 1 | '1'
  /** Of the session, when a member joins. */
  token?: string
  time?: number
}
