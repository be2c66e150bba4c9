/*
 * Finds the handler for a page's message by its action and tells the caller whether there was one,
 * without waiting for asynchronous work.
 */
import type { BridgeMessages } from '@common/runtime/bridge'
import type { WebMessage } from '@kit'

/** Pages may omit fields or send values of any type. */
type Received<Fields> = { readonly [Name in keyof Fields]?: unknown }

export type MessageHandlers = {
  [Action in keyof BridgeMessages]?: (fields: Received<BridgeMessages[Action]>) => void
}

export function handleMessage(message: WebMessage, handlers: MessageHandlers): boolean {
  const { action } = message
  if (typeof action !== 'string' || !Object.hasOwn(handlers, action)) return false
  handlers[action as keyof MessageHandlers]?.(message)
  return true
}

/**
 * Objects, null and undefined become empty text, while 0 gives "0" and false gives "false".
 */
export const textField = (field: unknown): string =>
  ['string', 'number', 'boolean'].includes(typeof field) ? String(field) : ''
