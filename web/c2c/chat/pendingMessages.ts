import type { ChatMessage } from '@common/backend/c2cSocket'
import { viewStorage, type SentPhrase } from '@common/runtime/viewStorage'
import { exchangeNow } from '@common/time/exchangeTime'
import { type ShallowRef, shallowRef } from 'vue'
import { type Conversation, timeOf } from './conversation'

// In ms.
/** After so long nothing that was said arrives any more: what the chat shows then is all there is. */
const maxAgeMs = 10 * 60_000
/** Before the history is there, nobody knows whether the same was said earlier. What is older than this was. */
const matchWindowMs = 60_000

const storage = viewStorage.sentPhrases

type Phrase = Pick<SentPhrase, 'orderNo' | 'fromUid' | 'text'>

const toPhrase = ({ otcOrderNo, fromUid, msgContent }: ChatMessage): Phrase => ({
  orderNo: String(otcOrderNo),
  fromUid: String(fromUid),
  text: msgContent,
})

const isSame = (one: Phrase, other: Phrase): boolean =>
  one.text === other.text && one.orderNo === other.orderNo && one.fromUid === other.fromUid

/** What these messages don't bring. Each brings one phrase; if that was said twice, the other one comes later. */
const withoutDelivered = (
  sent: readonly SentPhrase[],
  messages: readonly ChatMessage[],
): readonly SentPhrase[] =>
  messages.reduce((left, message) => {
    const deliveredPhrase = toPhrase(message)
    const time = timeOf(message)
    const arrived = left.find((phrase) => isSame(phrase, deliveredPhrase) && phrase.after < time)
    return arrived
      ? left
          .filter((phrase) => phrase !== arrived)
          .map((phrase) => (isSame(phrase, deliveredPhrase) ? { ...phrase, after: time } : phrase))
      : left
  }, sent)

/**
 * What members have said on this phone, and the exchange hasn't brought back yet. It belongs to its order, not to the screen:
 * whoever opens the chat anew sees that it is on its way, and needn't say it again.
 */
export function usePendingMessages(conversation: Readonly<ShallowRef<Conversation>>) {
  const sent = shallowRef<readonly SentPhrase[]>([])
  const messages = () => [...conversation.value.history, ...conversation.value.live]

  /** Another page of the same order may have said something as well, or heard it come. */
  function refresh(): void {
    const stored = storage.get() ?? []
    const recent = stored.filter(({ sentAt }) => Math.abs(exchangeNow() - sentAt) < maxAgeMs)
    sent.value = withoutDelivered(recent, messages())
    if (sent.value.length < stored.length) storage.set(sent.value)
  }

  /** `isAgain`: in place of one that seems to have got lost. */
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
