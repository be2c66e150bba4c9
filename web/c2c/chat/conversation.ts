import type { ChatMessage } from '@common/backend/c2cSocket'
import { hasValues } from '@common/records/json'

/** What two people have written to each other, as far as this phone knows. */
export interface Conversation {
  /** As the exchange told it last, and what has come since. */
  history: readonly ChatMessage[]
  live: readonly ChatMessage[]
  /** Own phrases that the exchange hasn't brought back yet: nobody knows whether they have arrived. */
  underway: readonly Underway[]
}

export interface Underway {
  text: string
  sentAt: number
}

export const silence: Conversation = { history: [], live: [], underway: [] }

export const timeOf = ({ createTime, time }: ChatMessage): number => Number(createTime ?? time ?? 0)

const isSame = (one: ChatMessage, other: ChatMessage) =>
  timeOf(one) === timeOf(other) &&
  one.msgContent === other.msgContent &&
  String(one.fromUid) === String(other.fromUid)

const without = (messages: readonly ChatMessage[], known: readonly ChatMessage[]) =>
  messages.filter((message) => !known.some((other) => isSame(message, other)))

/**
 * The conversation after something has come on its line; nothing when that wasn't about this order. A list is the whole
 * history, anything else a new message, which may come twice.
 */
export function afterHearing(
  { history, live, underway }: Conversation,
  heard: unknown,
  orderNo: string,
  ownUid: string,
): Conversation | undefined {
  const said = (Array.isArray(heard) ? heard : [heard]).filter(
    (message): message is ChatMessage =>
      hasValues(message, 'msgContent', 'otcOrderNo') && String(message.otcOrderNo) === orderNo,
  )
  if (!said.length && !Array.isArray(heard)) return undefined

  const fresh = without(said, [...history, ...live])
  const arrived = fresh.filter(({ fromUid }) => String(fromUid) === ownUid).map((each) => each.msgContent)
  return {
    ...(Array.isArray(heard)
      ? { history: said, live: without(live, said) }
      : { history, live: [...live, ...fresh] }),
    underway: underway.filter(({ text }) => {
      const at = arrived.indexOf(text)
      if (at >= 0) arrived.splice(at, 1)
      return at < 0
    }),
  }
}
