import type { BridgeMessages } from '@common/runtime/bridge'
import type { WebMessage } from '@kit'

/** The fields as they came: a page may have left them out, or sent anything in their place. */
type Received<Fields> = { readonly [Name in keyof Fields]?: unknown }

export type MessageHandlers = {
  [Action in keyof BridgeMessages]?: (fields: Received<BridgeMessages[Action]>) => void
}

/** Does what the message asks for. Was it one that this page answers? */
export function handleMessage(message: WebMessage, answers: MessageHandlers): boolean {
  const { action } = message
  if (typeof action !== 'string' || !Object.hasOwn(answers, action)) return false
  answers[action as keyof MessageHandlers]?.(message)
  return true
}

/** A field as text; empty when it is missing or holds more than a text can say. */
export const textField = (field: unknown): string =>
  ['string', 'number', 'boolean'].includes(typeof field) ? String(field) : ''
