import type { ChatMessage } from '@common/backend/c2cSocket'
import { viewStorage, type PendingMessage } from '@common/runtime/viewStorage'
import { exchangeNow } from '@common/time/exchangeTime'
import { type ShallowRef, shallowRef } from 'vue'
import { type Conversation, timeOf } from './conversation'

/** After this time a message counts as delivered or lost. */
const maxAgeMs = 10 * 60_000
/** Until the history has loaded, an equal message older than this counts as an earlier one. */
const matchWindowMs = 60_000

const storage = viewStorage.pendingMessages

type Phrase = Pick<PendingMessage, 'orderNo' | 'fromUid' | 'text'>

const toPhrase = ({ otcOrderNo, fromUid, msgContent }: ChatMessage): Phrase => ({
  orderNo: String(otcOrderNo),
  fromUid: String(fromUid),
  text: msgContent,
})

const isSame = (one: Phrase, other: Phrase): boolean =>
  one.text === other.text && one.orderNo === other.orderNo && one.fromUid === other.fromUid

/** Removes delivered phrases. Each message confirms one phrase, so a phrase sent twice needs two. */
const withoutDelivered = (
  sent: readonly PendingMessage[],
  messages: readonly ChatMessage[],
): readonly PendingMessage[] =>
  messages.reduce((remaining, message) => {
    const deliveredPhrase = toPhrase(message)
    const time = timeOf(message)
    const arrived = remaining.find((phrase) => isSame(phrase, deliveredPhrase) && phrase.after < time)
    return arrived
      ? remaining
          .filter((phrase) => phrase !== arrived)
          .map((phrase) => (isSame(phrase, deliveredPhrase) ? { ...phrase, after: time } : phrase))
      : remaining
  }, sent)

/**
 * Messages sent from this phone that the exchange hasn't confirmed yet. They are stored, so a reopened chat still shows
 * them.
 */
export function usePendingMessages(conversation: Readonly<ShallowRef<Conversation>>) {
  const sent = shallowRef<readonly PendingMessage[]>([])
  const messages = () => [...conversation.value.history, ...conversation.value.live]

  /** Another page may have sent or received messages of the same order. */
  function refresh(): void {
    const stored = storage.get() ?? []
    const recent = stored.filter(({ sentAt }) => Math.abs(exchangeNow() - sentAt) < maxAgeMs)
    sent.value = withoutDelivered(recent, messages())
    if (sent.value.length < stored.length) storage.set(sent.value)
  }

  /** `isRetry`: replaces the message that seems lost. */
  function add(phrase: Phrase, isRetry: boolean): void {
    refresh()
    const lostPhrase = isRetry && sent.value.find((other) => isSame(other, phrase))
    const earlier = messages().filter((message) => isSame(toPhrase(message), phrase))
    const after = Math.max(exchangeNow() - matchWindowMs, ...earlier.map(timeOf))
    sent.value = [
      ...sent.value.filter((other) => other !== lostPhrase),
      { ...phrase, sentAt: exchangeNow(), after },
    ]
    storage.set(sent.value)
  }

  return { sent, refresh, add }
}
