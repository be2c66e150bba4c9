import type { ChatMessage } from '@common/backend/c2cSocket'
import { hasValues } from '@common/records/json'
import { parseTime } from '@common/time/dates'

export interface Conversation {
  /** The history of the last full response, and the messages received since. */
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

const exclude = (messages: readonly ChatMessage[], excluded: readonly ChatMessage[]) =>
  messages.filter((message) => !excluded.some((other) => isSame(message, other)))

/**
 * Adds what the socket has received, or returns nothing if it belongs to another order. A list replaces the whole
 * history; a single message may arrive twice.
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
