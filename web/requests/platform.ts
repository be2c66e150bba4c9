import { createClient } from '@common/backend/client'
import type { Call } from '@common/backend/endpoint'
import { readSettings } from '@common/runtime/settings'
import { translate } from '@common/texts/translate'
import { send, readLanguage } from './exchange'

/** What the platform writes comes in its own languages: Koreans get it in English. */
const locales: Record<string, string> = { jp: 'ja_JP', kor: 'ko_KR', ko_KR: 'en_US', en: 'en_US' }

/** A road to the platform back end, which knows no member: no session travels there. Success is code 200. */
export const platformCall = (headers: () => Record<string, string>): Call =>
  createClient({
    send,
    address: () => readSettings().platform,
    token: () => '',
    headers,
    errorText: () => translate('networkError'),
  })

/** For what it writes: `await callPlatform(articles.announcements, { pageNo })`. */
export const callPlatform = platformCall((): Record<string, string> => {
  const language = readLanguage()
  return language ? { lang: locales[language] ?? language } : {}
})
