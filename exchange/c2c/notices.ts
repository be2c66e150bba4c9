/*
 * Tells members over their socket connections what happened in their trades. Listeners and unread
 * notices are both kept under the channel and the member's uid, so joining a channel finds what is
 * waiting there, and a new notice finds who is listening. A notice is stored before it is sent,
 * and therefore also reaches a member who connects later. It goes away when it is read, when its
 * order moves on, or when newer ones push it out.
 */
import { noticeChannels, type NoticeKind, type OrderNotice } from '@common/backend/c2cSocket'
import { day } from '../core/clock'
import type { ExchangeContext } from '../core/context'
import type { Channels, Listener } from './channels'

/** Missing details are made up. */
export interface NoticeDetails {
  /** The other side of the trade. */
  from?: string
  /**
   * Made up from the clock and the counter if missing: at 1700000000000 with a count of 1 it is
   * 170000000000001.
   */
  orderNo?: string
  /** Does the member buy? By default only if they have to pay. */
  buys?: boolean
  onOwnAd?: boolean
}

/**
 * Only own keys count, so an inherited name such as 'toString' is no kind.
 */
export const isNoticeKind = (text: unknown): text is NoticeKind =>
  typeof text === 'string' && Object.hasOwn(noticeChannels, text)

/**
 * A notice older than this isn't sent again to a listener who joins.
 */
const lifetimeMs = day

export type Notices = ReturnType<typeof createNotices>

/** Notices go to every connection of a member, and again on reconnect until they are marked as read. */
export function createNotices({ clock, log }: Pick<ExchangeContext, 'clock' | 'log'>, channels: Channels) {
  const listeners = new Map<string, Set<Listener>>()
  const unread = new Map<string, { notice: OrderNotice; at: number }[]>()
  let count = 0

  function leave(key: string, peer: Listener): void {
    // A key whose last listener leaves is dropped, so no empty sets pile up.
    const peers = listeners.get(key)
    if (peers?.delete(peer) && !peers.size) listeners.delete(key)
  }

  for (const channel of Object.values(noticeChannels))
    channels.onMessage(channel, ({ event, fromUid, msgId, otcOrderNo }, peer) => {
      const key = `${channel} ${fromUid}`
      const waiting = (unread.get(key) ?? []).filter(({ at }) => at > clock.now() - lifetimeMs)
      if (event === 'removeChannel') leave(key, peer)
      if (event === 'addChannel') {
        listeners.set(key, (listeners.get(key) ?? new Set()).add(peer))
        // Those waiting go out together as one array, while notify sends a single object. A client
        // has to read both forms.
        if (waiting.length) peer.send(JSON.stringify(waiting.map(({ notice }) => notice)))
      }
      if (event === 'msgRead') {
        // Without a msgId every notice of the order is marked, with one only that message. Both
        // sides are compared as text, since an id may arrive as a number or a string.
        const isMarked = (notice: OrderNotice) =>
          msgId === undefined
            ? String(notice.otcOrderNo) === String(otcOrderNo)
            : String(notice.msgId) === String(msgId)
        if (waiting.length)
          unread.set(
            key,
            waiting.filter(({ notice }) => !isMarked(notice)),
          )
        log(`${fromUid} knows of ${String(msgId ?? otcOrderNo)}`)
      }
    })
  channels.onLeave((peer) => {
    // Keys may be deleted during this loop: a Map's iterator goes on with those that are left.
    for (const key of listeners.keys()) leave(key, peer)
  })

  return {
    notify(uid: string, kind: NoticeKind, details: NoticeDetails = {}): void {
      const { from = 'Mia', buys = kind === 'transfer', onOwnAd = false } = details
      const { orderNo = String(clock.now() * 100 + (++count % 100)) } = details
      const channel = noticeChannels[kind]
      const key = `${channel} ${uid}`
      // buyFlag tells what the taker does, not the member. A member who buys through their own ad
      // gets false, as the taker sells; one who buys from another's ad gets true.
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
      // Keeps the newest 20 for each channel and member.
      unread.set(key, [...(unread.get(key) ?? []), { notice, at: clock.now() }].slice(-20))
      for (const peer of listeners.get(key) ?? []) peer.send(JSON.stringify(notice))
    },
    /** The latest of the member's sales with an unread release notice. */
    unreadSale: (uid: string): string | undefined =>
      unread
        .get(`${noticeChannels.release} ${uid}`)
        ?.findLast(({ notice }) => !notice.buyFlag)
        ?.notice.otcOrderNo.toString(),
    // Chat notices stay, because a message can still be unread after the order has moved on.
    remove(orderNo: string): void {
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
