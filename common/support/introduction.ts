/*
 * Turns the chat's options into the ordered commands that name the account, the language and the
 * visitor to the service.
 */
import type { ChatOptions } from './chat'
import type { Command } from './service'

const languages: Partial<Record<string, string>> = { zh_TW: 'tw', en_US: 'en', ja_JP: 'ja', ko_KR: 'ko' }

export function introduction({ enterprise, langCode, visitor }: Omit<ChatOptions, 'script'>): Command[] {
  const { name = '', uid, device = '' } = visitor
  const commands: Command[] = [['enterprise', enterprise]]
  if (langCode !== 'zh_CN') commands.push(['language', languages[langCode] ?? ''])
  // The uid wins over the device. With neither, no visitor is introduced.
  if (uid) commands.push(['visitor', { name, uid, contact: device, comment: `uid: ${uid}` }], ['client', uid])
  else if (device) commands.push(['visitor', { contact: device, comment: '' }], ['client', device])
  return commands
}
