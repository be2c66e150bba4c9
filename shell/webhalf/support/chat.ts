import type { Command } from '@common/supportChat'

/** What the frame of the chat is told, and what it tells. */
export interface Order {
  script: string
  enterprise: string
  langCode: string
  /** Guests stay unknown. */
  member?: { name: string; uid: string; device: string }
}
export type News = 'shown' | 'closed' | 'lost'

export const readNews = (data: unknown): News | undefined =>
  (['shown', 'closed', 'lost'] as const).find((news) => news === data)

const languages: Partial<Record<string, string>> = { zh_TW: 'tw', en_US: 'en', ja_JP: 'ja', ko_KR: 'ko' }

/** What the staff has to know before the chat opens. */
export function introduction({ enterprise, langCode, member }: Omit<Order, 'script'>): Command[] {
  const commands: Command[] = [['enterprise', enterprise]]
  if (langCode !== 'zh_CN') commands.push(['language', languages[langCode] ?? ''])
  if (member) {
    const { name, uid, device } = member
    commands.push(['visitor', { name, uid, contact: device, comment: `uid: ${uid}` }], ['client', uid])
  }
  return commands
}
