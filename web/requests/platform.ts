import { createClient } from '@common/backend/client'
import type { Call } from '@common/backend/endpoint'
import { readSettings } from '@common/runtime/settings'
import { translate } from '@common/texts/translate'
import { readLanguage } from './language'
import { send } from './send'

/** Languages of the platform's articles. Korean users get English. */
const locales: Record<string, string> = { jp: 'ja_JP', kor: 'ko_KR', ko_KR: 'en_US', en: 'en_US' }

/** Creates a client of the platform back end. It has no members, so no session is sent; success is code 200. */
export const platformCall = (headers: () => Record<string, string>): Call =>
  createClient({
    send,
    address: () => readSettings().platform,
    token: () => '',
    headers,
    errorText: () => translate('networkError'),
  })

export const callPlatform = platformCall((): Record<string, string> => {
  const language = readLanguage()
  return language ? { lang: locales[language] ?? language } : {}
})
