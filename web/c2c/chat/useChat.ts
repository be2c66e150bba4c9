import { trades } from '@common/backend/c2c'
import { type ChannelFrame, chatChannel } from '@common/backend/c2cSocket'
import { exchangeNow } from '@common/time/exchangeTime'
import { monotonicNow } from '@common/time/monotonicNow'
import { waitUntil } from '@common/time/waitUntil'
import { call, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { usePolling } from '@common/async/usePolling'
import { sentenceKinds } from '@common/records/c2c/appeals'
import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { useC2cConnection } from '../../deals/useC2cConnection'
import { readToken } from '../../requests/session'
import { useTrade } from '../order/useTrade'
import type { TradeKey } from '../trade'
import { applyMessage, emptyConversation, timeOf } from './conversation'
import { usePendingMessages } from './pendingMessages'

/** From one receipt to the next, in ms. */
const receiptPause = 10_000
/** A phrase that hasn't come back by then has probably got lost: so long a slow exchange may need, once there is a line. */
const longestTrip = 30_000

/** What a bubble shows. */
export interface Said {
  text: string
  isOwn: boolean
  /** When the exchange has got it. */
  time?: number
  isLate?: boolean
}

/** The chat of two people about their order, with the phrases that the exchange offers them. */
export function useChat(key: TradeKey) {
  const { isSeen, onReturn } = usePageVisibility()
  const { known, trade, standing } = useTrade(key)
  const kind = () => trade.value && sentenceKinds.phrase[trade.value.side]
  const phrases = useAsyncData(() => call(trades.sentences, { templateType: kind() ?? 1 }), kind)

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
  const underway = usePendingMessages(conversation)
  underway.look()
  onReturn(underway.look)
  const line = useC2cConnection({
    channels: () =>
      ids.value
        ? [{ ...frame('addChannel', { toUid: ids.value.other, msgContent: '' }), token: readToken() }]
        : [],
    hear(message) {
      const after = applyMessage(conversation.value, message, key.orderNo)
      if (!after) return
      conversation.value = after
      underway.look()
      if (isSeen()) tellRead()
    },
  })

  /** What the other one has written counts as read only while the member sees it. */
  const tellRead = () => line.say({ ...frame('msgRead', {}), time: exchangeNow() })
  usePolling(
    async () => tellRead(),
    () => (line.isLive.value && ids.value ? receiptPause : undefined),
  )

  /** What was on its way by then has had its time. */
  const overdue = shallowRef(0)
  const waits = new Set<() => void>()
  onScopeDispose(() => waits.forEach((stop) => stop()))
  function look(): void {
    const now = exchangeNow()
    waits.add(waitUntil(monotonicNow() + longestTrip, () => (overdue.value = now)))
  }

  /** Since when there has been a line. What was on its way before may still be brought by the history. */
  const liveSince = shallowRef(0)
  watch(line.isLive, (isLive) => {
    liveSince.value = isLive ? exchangeNow() : Infinity
    if (isLive) look()
  })

  /** Says a phrase, maybe in place of one that seems to have got lost. False when the exchange hasn't heard it. */
  function say(text: string, isAgain = false): boolean {
    if (!ids.value || !line.say(frame('sendMsg', { toUid: ids.value.other, msgContent: text }))) return false
    underway.add({ orderNo: key.orderNo, fromUid: ids.value.own, text }, isAgain)
    look()
    return true
  }

  const said = computed((): Said[] => {
    const { history, live } = conversation.value
    const own = ids.value?.own
    return [
      ...[...history, ...live].map((message) => ({
        text: message.msgContent,
        isOwn: String(message.fromUid) === own,
        time: timeOf(message),
      })),
      ...underway.sent.value
        .filter(({ orderNo, fromUid }) => orderNo === key.orderNo && fromUid === own)
        .map(({ text, sentAt }) => ({
          text,
          isOwn: true,
          isLate: overdue.value >= Math.max(sentAt, liveSince.value),
        })),
    ]
  })

  return { known, trade, standing, phrases, said, isLive: line.isLive, say }
}
