import { chatChannel, type ChatMessage } from '@common/backend/c2cSocket'
import type { Clock } from '../frame/clock'
import type { SocketPeer } from '../frame/frame'
import type { Channels } from './channels'
import type { Trade, TradeBook } from './tradeBook'
import { partnerOf } from './tradeBook'
import type { Trader } from './traders'

const longest = 500
/** So much of what was written can be read again. */
const mostMessages = 500

export type Chat = ReturnType<typeof openChat>
type Said = (trade: Trade, from: Trader, text: string) => void

/** The two of an order write to each other, also after its end. */
export function openChat(clock: Clock, channels: Channels, trades: TradeBook) {
  const histories = new Map<string, ChatMessage[]>()
  /** Until when each of the two has read, by order and uid. */
  const readUntil = new Map<string, number>()
  const rooms = new Map<string, Set<SocketPeer>>()
  const listeners: Said[] = []
  const historyOf = (trade: Trade) => histories.get(trade.no) ?? []

  function say(trade: Trade, from: Trader, text: string): void {
    const now = clock.now()
    const message: ChatMessage = {
      otcOrderNo: trade.no,
      fromUid: from.uid,
      toUid: partnerOf(trade, from).uid,
      msgContent: text.slice(0, longest),
      createTime: now,
    }
    histories.set(trade.no, [...historyOf(trade), message].slice(-mostMessages))
    const delivered = JSON.stringify({ ...message, time: now })
    for (const peer of rooms.get(trade.no) ?? []) peer.send(delivered)
    for (const hear of listeners) hear(trade, from, message.msgContent)
  }

  channels.hear(chatChannel, ({ event, fromUid, otcOrderNo, msgContent }, peer) => {
    const trade = trades.find(String(otcOrderNo))
    const from = trade && [trade.taker, trade.merchant].find(({ uid }) => uid === String(fromUid))
    if (!trade || !from) return
    if (event === 'addChannel') {
      rooms.set(trade.no, (rooms.get(trade.no) ?? new Set()).add(peer))
      peer.send(JSON.stringify(historyOf(trade)))
    }
    if (event === 'msgRead') readUntil.set(`${trade.no} ${from.uid}`, clock.now())
    if (event === 'sendMsg' && typeof msgContent === 'string' && msgContent.trim())
      say(trade, from, msgContent)
  })
  channels.onLeave((peer) => rooms.forEach((room) => room.delete(peer)))

  return {
    say,
    /** The oldest first. */
    said: (trade: Trade): readonly ChatMessage[] => historyOf(trade),
    markRead: (trade: Trade, { uid }: Trader) => void readUntil.set(`${trade.no} ${uid}`, clock.now()),
    onSaid: (hear: Said) => void listeners.push(hear),
    unread(trade: Trade, { uid }: Trader): number {
      const until = readUntil.get(`${trade.no} ${uid}`) ?? 0
      return historyOf(trade).filter(({ toUid, createTime = 0 }) => toUid === uid && createTime > until)
        .length
    },
  }
}
