/*
 * Joins the trade, the socket and the stored pending messages into one chat for an order. Received
 * data passes through applyMessage into the conversation, after which the pending messages are
 * compared with it again. Sent texts go to the socket first and then wait as pending until the
 * conversation contains them. Timeouts decide when a waiting text is marked late, and the computed
 * list shows confirmed messages followed by waiting ones.
 */
import { trades } from '@common/backend/c2c'
import { openC2cConnection } from '@common/backend/c2cConnection'
import { type ChannelFrame, chatChannel } from '@common/backend/c2cSocket'
import { exchangeNow } from '@common/time/exchangeTime'
import { monotonicNow } from '@common/time/monotonicNow'
import { waitUntil } from '@common/time/waitUntil'
import { call, onReconnect, usePageVisibility } from '@common/runtime/runtime'
import { readSettings } from '@common/runtime/settings'
import { useAsyncData } from '@common/async/useAsyncData'
import { usePolling } from '@common/async/usePolling'
import { templateKinds } from '@common/records/c2c/appeals'
import { sockets } from '@kit/page'
import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { readToken } from '../../requests/session'
import { useTrade } from '../order/useTrade'
import type { TradeKey } from '../trade'
import { applyMessage, emptyConversation, timeOf } from './conversation'
import { usePendingMessages } from './pendingMessages'

const receiptIntervalMs = 10_000
/** A message that isn't confirmed within this time, while connected, can be sent again. */
const deliveryTimeoutMs = 30_000

/**
 * Confirmed messages have a time and no isLate; pending ones have isLate and no time.
 */
export interface ChatEntry {
  text: string
  isOwn: boolean
  time?: number
  isLate?: boolean
}

export function useChat(key: TradeKey) {
  const { isSeen, onReturn } = usePageVisibility()
  const { load, trade, statusView } = useTrade(key)
  const phraseKind = () => trade.value && templateKinds.phrase[trade.value.side]
  const phrases = useAsyncData(() => call(trades.templates, { templateType: phraseKind() ?? 1 }), phraseKind)

  // Undefined until the trade has loaded, which holds back the channel, the receipts and sending.
  // The ids become strings because they are compared with String(fromUid) and with stored phrases.
  const ids = computed(() => {
    if (!trade.value) return undefined
    const { role, merchantUId, tradeUId } = trade.value
    const [own, other] = role === 'merchant' ? [merchantUId, tradeUId] : [tradeUId, merchantUId]
    return { own: String(own), other: String(other) }
  })
  const frame = (event: ChannelFrame['event'], more: Partial<ChannelFrame>): ChannelFrame => ({
    event,
    channel: chatChannel,
    otcOrderNo: key.orderNo,
    fromUid: ids.value?.own ?? '',
    ...more,
    source: '1',
  })

  const conversation = shallowRef(emptyConversation)
  const pending = usePendingMessages(conversation)
  // Shows what was stored by an earlier visit before the socket has delivered anything.
  pending.refresh()
  onReturn(pending.refresh)
  const connection = openC2cConnection({
    open: (handlers) => sockets.open(readSettings().c2cSocket, handlers),
    isSeen,
    channels: () =>
      ids.value
        ? [{ ...frame('addChannel', { toUid: ids.value.other, msgContent: '' }), token: readToken() }]
        : [],
    // Messages of other orders end here, without a receipt. The conversation is set before the
    // refresh, which reads it to find delivered phrases.
    onMessage(message) {
      const after = applyMessage(conversation.value, message, key.orderNo)
      if (!after) return
      conversation.value = after
      pending.refresh()
      if (isSeen()) sendReadReceipt()
    },
  })
  onScopeDispose(onReconnect(connection.renew))

  /** Messages count as read only while the page is visible. */
  const sendReadReceipt = () => connection.send({ ...frame('msgRead', {}), time: exchangeNow() })
  usePolling(
    async () => sendReadReceipt(),
    () => (connection.isLive.value && ids.value ? receiptIntervalMs : undefined),
  )

  // The exchange time at which the latest expired timeout was started: what was sent up to then
  // has had its full wait.
  const overdueBefore = shallowRef(0)
  const timers = new Set<() => void>()
  onScopeDispose(() => timers.forEach((stop) => stop()))
  // The wait itself is measured in monotonic time, so a corrected phone clock neither shortens nor
  // extends it. The exchange time is kept for comparing with sentAt.
  function startTimeout(): void {
    const now = exchangeNow()
    timers.add(waitUntil(monotonicNow() + deliveryTimeoutMs, () => (overdueBefore.value = now)))
  }

  /** The history that arrives after a reconnect may still confirm older messages. */
  const liveSince = shallowRef(0)
  // Infinity keeps everything from being late while disconnected. Sent at 0 s and reconnected at
  // 40 s, a message becomes late at 70 s, not at 30 s. The timeout starts after liveSince is set,
  // so its own time isn't below it.
  watch(connection.isLive, (isLive) => {
    liveSince.value = isLive ? exchangeNow() : Infinity
    if (isLive) startTimeout()
  })

  // Returns false and stores nothing if the ids are unknown or the connection doesn't take the
  // frame. The timeout starts after add, so that its time reaches the new sentAt.
  function send(text: string, isRetry = false): boolean {
    if (!ids.value || !connection.send(frame('sendMsg', { toUid: ids.value.other, msgContent: text })))
      return false
    pending.add({ orderNo: key.orderNo, fromUid: ids.value.own, text }, isRetry)
    startTimeout()
    return true
  }

  // Pending phrases are filtered by order and sender, since the storage is shared by all chats on
  // this phone.
  const messages = computed((): ChatEntry[] => {
    const { history, live } = conversation.value
    const own = ids.value?.own
    return [
      ...[...history, ...live].map((message) => ({
        text: message.msgContent,
        isOwn: String(message.fromUid) === own,
        time: timeOf(message),
      })),
      ...pending.sent.value
        .filter(({ orderNo, fromUid }) => orderNo === key.orderNo && fromUid === own)
        .map(({ text, sentAt }) => ({
          text,
          isOwn: true,
          isLate: overdueBefore.value >= Math.max(sentAt, liveSince.value),
        })),
    ]
  })

  return { load, trade, statusView, phrases, messages, isLive: connection.isLive, send }
}
