import { trades } from '@common/backend/c2c'
import { c2cSocketPath, noticeChannels, type NoticeKind, type OrderNotice } from '@common/backend/c2cSocket'
import { hasValues, parseJson } from '@common/json'
import type { Frame, Member, SocketPeer } from '../frame/frame'

/** What a notice says beside its kind; the rest is made up. */
export interface NoticeDetails {
  /** Whom the member trades with. */
  from?: string
  orderNo?: string
  /** Does the member buy? Without a word he does where he is to pay. */
  buys?: boolean
  /** Is the order one on his own ad? */
  onOwnAd?: boolean
}

export const isNoticeKind = (text: unknown): text is NoticeKind =>
  typeof text === 'string' && Object.hasOwn(noticeChannels, text)

/** So long, in ms, a buyer who has paid waits for his coins. */
const patience = 15 * 60_000

/** The socket on which members hear of their orders with each other. They say themselves who they are. */
export function noticesArea({ answerMember, socket, clock, log }: Frame) {
  /** By channel and uid. */
  const listeners = new Map<string, Set<SocketPeer>>()
  let count = 0
  /** By member: the last of his sales that was paid. */
  const paidSales = new Map<number, { orderNo: string; until: number }>()

  answerMember(trades.paidSale, ({ member }) => {
    const { orderNo, until } = paidSales.get(member.user.id) ?? { orderNo: '', until: 0 }
    return until > clock.now() ? { orderNo } : undefined
  })

  socket(c2cSocketPath, (peer) => {
    peer.onMessage((text) => {
      const frame = parseJson(text)
      if (!hasValues(frame, 'event', 'channel', 'fromUid')) return peer.send('pong')
      const { event, channel, fromUid } = frame
      const name = `${channel} ${fromUid}`
      const others = listeners.get(name) ?? new Set()
      if (event === 'addChannel') listeners.set(name, others.add(peer))
      if (event === 'removeChannel') others.delete(peer)
      if (event === 'msgRead') log(`${fromUid} knows of ${String(frame.msgId ?? frame.otcOrderNo)}`)
    })
    peer.onClose(() => listeners.forEach((each) => each.delete(peer)))
  })

  return {
    /** Tells a member that something has happened in an order of his. */
    tell({ user }: Member, kind: NoticeKind, details: NoticeDetails = {}): void {
      const number = clock.now() * 100 + (++count % 100)
      const { from = 'Mia', orderNo = String(number), buys = kind === 'transfer', onOwnAd } = details
      if (kind === 'release' && !buys) paidSales.set(user.id, { orderNo, until: clock.now() + patience })
      const channel = noticeChannels[kind]
      const notice: OrderNotice = {
        channel,
        uId: user.uid,
        otcOrderNo: orderNo,
        nickName: from,
        orderRole: onOwnAd ? 1 : 0,
        buyFlag: buys,
        ...(kind === 'chat' && { msgId: number }),
      }
      for (const peer of listeners.get(`${channel} ${user.uid}`) ?? []) peer.send(JSON.stringify(notice))
    },
  }
}
