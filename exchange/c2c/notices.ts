import { noticeChannels, type NoticeKind, type OrderNotice } from '@common/backend/c2cSocket'
import { day } from '../frame/clock'
import type { Frame } from '../frame/frame'
import type { Channels, Listener } from './channels'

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

/** What a member hasn't taken notice of in a day isn't news any more. */
const lasting = day

export type Notices = ReturnType<typeof openNotices>

/** Members hear of their orders wherever they are in the app, and again until they say that they know. */
export function openNotices({ clock, log }: Pick<Frame, 'clock' | 'log'>, channels: Channels) {
  /** By channel and uid. */
  const listeners = new Map<string, Set<Listener>>()
  const unread = new Map<string, { notice: OrderNotice; at: number }[]>()
  let count = 0

  function leave(key: string, peer: Listener): void {
    const peers = listeners.get(key)
    if (peers?.delete(peer) && !peers.size) listeners.delete(key)
  }

  for (const channel of Object.values(noticeChannels))
    channels.hear(channel, ({ event, fromUid, msgId, otcOrderNo }, peer) => {
      const key = `${channel} ${fromUid}`
      const waiting = (unread.get(key) ?? []).filter(({ at }) => at > clock.now() - lasting)
      if (event === 'removeChannel') leave(key, peer)
      if (event === 'addChannel') {
        listeners.set(key, (listeners.get(key) ?? new Set()).add(peer))
        if (waiting.length) peer.send(JSON.stringify(waiting.map(({ notice }) => notice)))
      }
      if (event === 'msgRead') {
        const isMeant = (notice: OrderNotice) =>
          msgId === undefined
            ? String(notice.otcOrderNo) === String(otcOrderNo)
            : String(notice.msgId) === String(msgId)
        if (waiting.length)
          unread.set(
            key,
            waiting.filter(({ notice }) => !isMeant(notice)),
          )
        log(`${fromUid} knows of ${String(msgId ?? otcOrderNo)}`)
      }
    })
  channels.onLeave((peer) => {
    for (const key of listeners.keys()) leave(key, peer)
  })

  return {
    /** Tells a member that something has happened in an order of his. */
    tell(uid: string, kind: NoticeKind, details: NoticeDetails = {}): void {
      const { from = 'Mia', buys = kind === 'transfer', onOwnAd = false } = details
      const { orderNo = String(clock.now() * 100 + (++count % 100)) } = details
      const channel = noticeChannels[kind]
      const key = `${channel} ${uid}`
      const notice: OrderNotice = {
        channel,
        uId: uid,
        otcOrderNo: orderNo,
        nickName: from,
        orderRole: onOwnAd ? 1 : 0,
        // The side of the ad's taker.
        buyFlag: buys !== onOwnAd,
        ...(kind === 'chat' && { msgId: ++count }),
      }
      unread.set(key, [...(unread.get(key) ?? []), { notice, at: clock.now() }].slice(-20))
      for (const peer of listeners.get(key) ?? []) peer.send(JSON.stringify(notice))
    },
    /** One of the member's sales that he has been told of, and hasn't taken notice yet. */
    untoldSale: (uid: string): string | undefined =>
      unread
        .get(`${noticeChannels.release} ${uid}`)
        ?.findLast(({ notice }) => !notice.buyFlag)
        ?.notice.otcOrderNo.toString(),
    /** The order has gone on: nobody has to be reminded of what it waited for. */
    forget(orderNo: string): void {
      for (const [key, notices] of unread)
        unread.set(
          key,
          notices.filter(
            ({ notice: { channel, otcOrderNo } }) =>
              channel === noticeChannels.chat || otcOrderNo !== orderNo,
          ),
        )
    },
  }
}
