/*
 * Keeps the conversation of each trade in memory and delivers it live. Messages come in through
 * the chat channel or from other code that calls send; both ways store the message, push it to the
 * connections in the trade's room and then tell the listeners. Histories, read marks and rooms are
 * separate maps that share the trade's number as key or as part of it.
 */
import { chatChannel, type ChatMessage } from '@common/backend/c2cSocket'
import type { Clock } from '../core/clock'
import { inLanguage } from '../core/wording'
import type { Wording } from '../core/wording'
import type { Channels, Listener } from './channels'
import type { Trade, TradeBook } from './tradeBook'
import { partnerOf } from './tradeBook'
import type { Trader } from './traders'

const maxTextLength = 500
/**
 * For each trade; the 501st message pushes out the oldest.
 */
const maxMessages = 500

export type Chat = ReturnType<typeof createChat>
type SentListener = (trade: Trade, from: Trader, text: string) => void

/** Texts of bots are stored in every language, as the reader's may not be known yet. */
interface StoredMessage extends Omit<ChatMessage, 'msgContent' | 'createTime'> {
  text: Wording
  createTime: number
}

export function createChat(clock: Clock, channels: Channels, trades: TradeBook) {
  const histories = new Map<string, StoredMessage[]>()
  // Keyed by trade number and uid, as each side reads at its own pace.
  const readUntil = new Map<string, number>()
  const rooms = new Map<string, Set<Listener>>()
  const listeners: SentListener[] = []
  const historyOf = (trade: Trade) => histories.get(trade.no) ?? []

  // The language is chosen on reading, so one stored message can be shown differently to each
  // side.
  const toMessage = ({ text, ...message }: StoredMessage, { language }: Trader) => ({
    ...message,
    msgContent: inLanguage(text, language),
  })

  // The message is stored before listeners run, so a listener that replies at once adds its answer
  // after it.
  function send(trade: Trade, from: Trader, text: Wording): void {
    const createTime = clock.now()
    const to = partnerOf(trade, from)
    const phrase: StoredMessage = { otcOrderNo: trade.no, fromUid: from.uid, toUid: to.uid, text, createTime }
    histories.set(trade.no, [...historyOf(trade), phrase].slice(-maxMessages))
    const message = toMessage(phrase, to)
    const delivered = JSON.stringify({ ...message, time: createTime } satisfies ChatMessage)
    for (const peer of rooms.get(trade.no) ?? []) peer.send(delivered)
    for (const listener of listeners) listener(trade, from, message.msgContent)
  }

  // The channel has already matched the sender's uid to a live session. What remains to check is
  // that this member is one of the two sides of the trade; others are ignored without an answer.
  channels.onMessage(chatChannel, ({ event, fromUid, otcOrderNo, msgContent }, peer) => {
    const trade = trades.find(String(otcOrderNo))
    const from = trade && [trade.taker, trade.merchant].find(({ uid }) => uid === String(fromUid))
    if (!trade || !from) return
    if (event === 'addChannel') {
      // Joining twice over one connection keeps a single entry but sends the history again. The
      // history goes out as an array, a live message as a single object.
      rooms.set(trade.no, (rooms.get(trade.no) ?? new Set()).add(peer))
      peer.send(JSON.stringify(historyOf(trade).map((phrase) => toMessage(phrase, from))))
    }
    if (event === 'msgRead') readUntil.set(`${trade.no} ${from.uid}`, clock.now())
    // Text of blanks only is dropped, and longer text is cut to 500 characters instead of refused.
    if (event === 'sendMsg' && typeof msgContent === 'string' && msgContent.trim())
      send(trade, from, msgContent.slice(0, maxTextLength))
  })
  // The room of a trade is not known here, so the connection is removed from all of them.
  channels.onLeave((peer) => rooms.forEach((room) => room.delete(peer)))

  return {
    send,
    messages: (trade: Trade, reader: Trader) => historyOf(trade).map((phrase) => toMessage(phrase, reader)),
    markRead: (trade: Trade, { uid }: Trader) => void readUntil.set(`${trade.no} ${uid}`, clock.now()),
    onSent: (listener: SentListener) => void listeners.push(listener),
    // Counts messages to this reader that are newer than the mark. After reading at 1000, a
    // message from 1000 counts as read and one from 1001 as unread; without a mark, all of them
    // are unread.
    unread(trade: Trade, { uid }: Trader): number {
      const until = readUntil.get(`${trade.no} ${uid}`) ?? 0
      return historyOf(trade).filter(({ toUid, createTime }) => toUid === uid && createTime > until).length
    },
  }
}
