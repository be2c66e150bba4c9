export interface Visitor {
  name?: string
  uid?: string
  device?: string
}

/** Posted to the frame of the chat, which answers with a `ChatEvent`. */
export interface ChatOptions {
  script: string
  enterprise: string
  langCode: string
  visitor: Visitor
}
export type ChatEvent = 'shown' | 'closed' | 'lost'

export const parseChatEvent = (data: unknown): ChatEvent | undefined =>
  (['shown', 'closed', 'lost'] as const).find((event) => event === data)
