import { chatChannel, type ChatMessage } from '@common/backend/c2cSocket'
import type { Clock } from '../frame/clock'
import { inLanguage } from '../frame/wording'
import type { Wording } from '../frame/wording'
import type { Channels, Listener } from './channels'
import type { Trade, TradeBook } from './tradeBook'
import { partnerOf } from './tradeBook'
import type { Trader } from './traders'

const longest = 500
/** So much of what was written can be read again. */
const mostMessages = 500

export type Chat = ReturnType<typeof openChat>
type Said = (trade: Trade, from: Trader, text: string) => void

/** A phrase that was said before anybody was there to read it is still there in every language. */
interface Phrase extends Omit<ChatMessage, 'msgContent' | 'createTime'> {
  text: Wording
  createTime: number
}

/** The two of an order write to each other, also after its end. */
export function openChat(clock: Clock, channels: Channels, trades: TradeBook) {
  const histories = new Map<string, Phrase[]>()
  /** Until when each of the two has read, by order and uid. */
  const readUntil = new Map<string, number>()
  const rooms = new Map<string, Set<Listener>>()
  const listeners: Said[] = []
  const historyOf = (trade: Trade) => histories.get(trade.no) ?? []

  const written = ({ text, ...message }: Phrase, { language }: Trader) => ({
    ...message,
    msgContent: inLanguage(text, language),
  })

  function say(trade: Trade, from: Trader, text: Wording): void {
    const createTime = clock.now()
    const to = partnerOf(trade, from)
    const phrase: Phrase = { otcOrderNo: trade.no, fromUid: from.uid, toUid: to.uid, text, createTime }
    histories.set(trade.no, [...historyOf(trade), phrase].slice(-mostMessages))
    const message = written(phrase, to)
    const delivered = JSON.stringify({ ...message, time: createTime } satisfies ChatMessage)
    for (const peer of rooms.get(trade.no) ?? []) peer.send(delivered)
    for (const hear of listeners) hear(trade, from, message.msgContent)
  }

  channels.hear(chatChannel, ({ event, fromUid, otcOrderNo, msgContent }, peer) => {
    const trade = trades.find(String(otcOrderNo))
    const from = trade && [trade.taker, trade.merchant].find(({ uid }) => uid === String(fromUid))
    if (!trade || !from) return
    if (event === 'addChannel') {
      rooms.set(trade.no, (rooms.get(trade.no) ?? new Set()).add(peer))
      peer.send(JSON.stringify(historyOf(trade).map((phrase) => written(phrase, from))))
    }
    if (event === 'msgRead') readUntil.set(`${trade.no} ${from.uid}`, clock.now())
    if (event === 'sendMsg' && typeof msgContent === 'string' && msgContent.trim())
      say(trade, from, msgContent.slice(0, longest))
  })
  channels.onLeave((peer) => rooms.forEach((room) => room.delete(peer)))

  return {
    say,
    /** As one of the two reads it, the oldest first. */
    said: (trade: Trade, reader: Trader) => historyOf(trade).map((phrase) => written(phrase, reader)),
    markRead: (trade: Trade, { uid }: Trader) => void readUntil.set(`${trade.no} ${uid}`, clock.now()),
    onSaid: (hear: Said) => void listeners.push(hear),
    unread(trade: Trade, { uid }: Trader): number {
      const until = readUntil.get(`${trade.no} ${uid}`) ?? 0
      return historyOf(trade).filter(({ toUid, createTime }) => toUid === uid && createTime > until).length
    },
  }
}
