import { withQuery } from '@common/addresses'
import { useI18nStore } from '../../store/i18n'
import { useRootStore } from '../../store/root'

/** Where a page gets its session, its back end and its language from is the app's own business alone. */
const ownKeys = ['page', 'api', 'token', 'key', 'quonId', 'langCode', 'currency']

/**
 * The address of the web half on one of its routes; `query` goes on to the route as it is. The session isn't part of
 * it, for an address is written into histories and logs: see `handSessionOver`.
 */
export function entryPage(route: string, query: Readonly<Record<string, string>> = {}): string {
  const root = useRootStore()
  const address = withQuery('/hybrid/html/single.html', {
    page: withoutSlash(route),
    currency: root.quonCurrency,
    langCode: useI18nStore().langCode,
    api: root.exchangeUrl,
  })
  const passedOn = Object.entries(query)
    .filter(([key]) => !ownKeys.includes(key))
    // Inside an address these two would end the query.
    .map(([key, value]) => `&${key}=${value}`.replace(/[?#]/g, encodeURIComponent))
  return address + passedOn.join('')
}

export const withoutSlash = (route: string) => route.replace(/^\//, '')
