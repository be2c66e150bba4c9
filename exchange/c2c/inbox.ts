/*
 * Answers the member calls for the inbox by joining two sources: the platform's mailbox and the
 * chats of the member's trades. Each call first turns the caller into a trader, whose trades are
 * then narrowed to those with messages and sorted by the last one. Nothing is kept between calls,
 * so counts and lists follow the mailbox, the trade book and the chat as they are at that moment.
 */
import { messages } from '@common/backend/messages'
import { inbox, type Conversation, type MessageHit } from '@common/backend/support'
import { directionOf } from '@common/records/c2c/sides'
import type { ExchangeContext, MemberCall } from '../core/context'
import { toCountedPage } from '../core/pages'
import { inLanguage } from '../core/wording'
import type { Mailbox } from '../platform/messages'
import type { Chat } from './chat'
import { nameIn, partnerOf, takerSide } from './tradeBook'
import type { Trade, TradeBook } from './tradeBook'
import { isOnline } from './traders'
import type { Trader, Traders } from './traders'

interface Dependencies {
  mailbox: Mailbox
  traders: Traders
  trades: TradeBook
  chat: Chat
}

/**
 * A tag becomes a space so that the words around it don't run together: 'Hello<br>you' gives
 * 'Hello you'.
 */
const textOf = (markup: string) => markup.replace(/<[^>]*>/g, ' ').trim()

export function serveInbox(context: ExchangeContext, { mailbox, traders, trades, chat }: Dependencies): void {
  const tradesOf = (reader: Trader) =>
    trades.all().filter((trade) => trade.taker === reader || trade.merchant === reader)
  const chatsOf = (reader: Trader) =>
    tradesOf(reader)
      .flatMap((trade) => {
        // The last entry is taken as the newest, so this relies on the chat giving its messages
        // oldest first. A trade without messages makes no conversation.
        const history = chat.messages(trade, reader)
        const last = history.at(-1)
        return last ? [{ trade, history, last, at: last.createTime }] : []
      })
      .toSorted((one, other) => other.at - one.at)

  const orderFields = (trade: Trade) => ({
    orderDirection: directionOf(takerSide(trade)),
    otcOrderNo: trade.no,
  })
  // A partner who isn't a bot is shown as offline, whenever they were last there.
  const conversation = (reader: Trader, { trade, last, at }: ReturnType<typeof chatsOf>[number]) => {
    const partner = partnerOf(trade, reader)
    return {
      ...orderFields(trade),
      name: nameIn(trade, partner),
      online: Boolean(partner.bot) && isOnline(partner, context.clock.now()),
      unreadCount: chat.unread(trade, reader),
      createTime: at,
      msgContent: last.msgContent,
    } satisfies Conversation
  }
  // Sums over all trades of the reader, not just those on the requested page.
  const unreadOf = (reader: Trader) =>
    tradesOf(reader).reduce((sum, trade) => sum + chat.unread(trade, reader), 0)
  const toPageFields = ({ page, limit }: MemberCall<{ page: number; limit?: number }>['fields']) => ({
    pageNo: page,
    pageSize: limit,
  })

  context.answerMember(inbox.home, (call) => {
    const reader = traders.caller(call)
    const [newest] = mailbox.of(reader.id)
    const talks = chatsOf(reader)
    const { records, total } = toCountedPage(talks, toPageFields(call.fields), (talk) =>
      conversation(reader, talk),
    )
    // The talks are sorted newest first, so this picks the most recent one with something unread,
    // and in it the last message sent to the reader. Their own later answer is passed over. With
    // nothing unread both latest fields stay undefined.
    const latest = talks
      .find(({ trade }) => chat.unread(trade, reader))
      ?.history.findLast(({ toUid }) => toUid === reader.uid)
    return {
      newest: newest && { time: newest.time, content: textOf(inLanguage(newest.title, call.language)) },
      unReadCount: mailbox.unread(reader.id),
      unReadCtcCount: unreadOf(reader),
      ctcLatestMessage: latest?.msgContent,
      ctcLatestTime: latest?.createTime,
      ctcList: records,
      total,
    }
  })
  context.answerMember(inbox.conversations, (call) => {
    const reader = traders.caller(call)
    return toCountedPage(chatsOf(reader), toPageFields(call.fields), (talk) => conversation(reader, talk))
  })

  context.answerMember(messages.unreadCount, (call) => {
    const reader = traders.caller(call)
    return mailbox.unread(reader.id) + unreadOf(reader)
  })

  context.answerMember(inbox.search, (call) => {
    // Pages count from 0 here: page 2 with a limit of 20 gives the hits from 40 up to, but not
    // including, 60.
    const { query = '', page = '0', limit = '20' } = call.fields
    const wanted = query.toLocaleLowerCase()
    const matches = (...texts: string[]) => texts.some((text) => text.toLocaleLowerCase().includes(wanted))
    const reader = traders.caller(call)
    const notifications: MessageHit[] = mailbox.of(reader.id).map(({ title, content, time }) => ({
      type: 0,
      title: inLanguage(title, call.language),
      content: textOf(inLanguage(content, call.language)),
      time,
    }))
    const chatMessages: MessageHit[] = chatsOf(reader).flatMap(({ trade, history }) =>
      history.map(({ msgContent, createTime }) => ({
        ...orderFields(trade),
        type: 1 as const,
        title: nameIn(trade, partnerOf(trade, reader)),
        content: msgContent,
        time: createTime,
      })),
    )
    // Every text includes the empty string, so without the check of wanted an empty query would
    // return the whole inbox.
    const found = [...notifications, ...chatMessages].filter(
      ({ title, content }) => wanted && matches(title, content),
    )
    const from = Number(page) * Number(limit)
    // Sorting has to come before the cut, or each page would be ordered only within itself and
    // notifications would push chat messages to the end.
    return {
      content: found.toSorted((one, other) => other.time - one.time).slice(from, from + Number(limit)),
    }
  })
}
