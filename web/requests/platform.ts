import { withQuery } from '@common/texts/addresses'
import { fillPath, readReply, type Call, type Endpoint } from '@common/backend/endpoint'
import { readSettings } from '@common/halves/settings'
import { fetchRelayed } from '@kit/page'
import { lost, readLanguage } from './exchange'

/** What the platform writes comes in its own languages: Koreans get it in English. */
const locales: Record<string, string> = { jp: 'ja_JP', kor: 'ko_KR', ko_KR: 'en_US', en: 'en_US' }

/**
 * A road to the platform back end, which knows nobody: no session travels there. Its calls always resolve to an answer,
 * like those to the exchange; success is code 200.
 */
export function platformCall(headers: () => Record<string, string>): Call {
  const ask = async (endpoint: Endpoint<unknown>, fields?: object) => {
    const { path, rest } = fillPath(endpoint, fields)
    const address = withQuery(readSettings().platform + path, rest as Parameters<typeof withQuery>[1])
    const response = await fetchRelayed(address, { headers: headers(), signal: AbortSignal.timeout(30_000) })
    return readReply(endpoint, await response.json())
  }
  return ((endpoint: Endpoint<unknown>, fields?: object) => ask(endpoint, fields).catch(lost)) as Call
}

/** For what it writes: `await callPlatform(articles.announcements, { pageNo })`. */
export const callPlatform = platformCall((): Record<string, string> => {
  const language = readLanguage()
  return language ? { lang: locales[language] ?? language } : {}
})
