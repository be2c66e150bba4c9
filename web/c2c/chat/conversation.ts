import type { ChatMessage } from '@common/backend/c2cSocket'
import { hasValues } from '@common/records/json'
import { parseTime } from '@common/time/dates'

/** What two people have written to each other, as far as this phone knows. */
export interface Conversation {
  /** As the exchange told it last, and what has come since. */
  history: readonly ChatMessage[]
  live: readonly ChatMessage[]
}

export const emptyConversation: Conversation = { history: [], live: [] }

export const timeOf = ({ createTime, time }: ChatMessage): number =>
  Number(parseTime(createTime ?? time) ?? 0)

const isSame = (one: ChatMessage, other: ChatMessage) =>
  timeOf(one) === timeOf(other) &&
  one.msgContent === other.msgContent &&
  String(one.fromUid) === String(other.fromUid)

const exclude = (messages: readonly ChatMessage[], known: readonly ChatMessage[]) =>
  messages.filter((message) => !known.some((other) => isSame(message, other)))

/**
 * The conversation after something has come on its line; nothing when that wasn't about this order. A list is the whole
 * history, anything else a new message, which may come twice.
 */
export function applyMessage(
  { history, live }: Conversation,
  received: unknown,
  orderNo: string,
): Conversation | undefined {
  const messages = (Array.isArray(received) ? received : [received]).filter(
    (message): message is ChatMessage =>
      hasValues(message, 'msgContent', 'otcOrderNo') && String(message.otcOrderNo) === orderNo,
  )
  if (Array.isArray(received)) return { history: messages, live: exclude(live, messages) }
  return messages.length
    ? { history, live: [...live, ...exclude(messages, [...history, ...live])] }
    : undefined
}
