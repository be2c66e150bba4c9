/** The user who asks for help. Guests stay unknown. */
export interface Visitor {
  name?: string
  uid?: string
  device?: string
}

/** What the frame of the chat is told, and what it tells. */
export interface Order {
  script: string
  enterprise: string
  langCode: string
  visitor: Visitor
}
export type News = 'shown' | 'closed' | 'lost'

export const readNews = (data: unknown): News | undefined =>
  (['shown', 'closed', 'lost'] as const).find((news) => news === data)
