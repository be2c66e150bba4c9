import { withQuery } from '@common/texts/addresses'
import { useI18nStore } from '../session/i18n'
import { useRootStore } from '../session/root'

/** The query is passed on as it is written. */
export interface Destination {
  route: string
  query?: Readonly<Record<string, string>>
}

/** Only the app itself sets the session, the back end and the language of a page. */
const reservedKeys = ['page', 'api', 'token', 'key', 'quonId', 'langCode', 'currency']

const queryFields = ({ query = {} }: Destination) =>
  Object.entries(query)
    .filter(([key]) => !reservedKeys.includes(key))
    // Unencoded, these two would end the query.
    .map(([key, value]) => `${key}=${value}`.replace(/[?#]/g, encodeURIComponent))

/**
 * Contains no session, because addresses end up in histories and logs: see `syncSession`. All fields stand behind the
 * "#", so that the browser caches one page for all screens.
 */
export function entryPage(destination: Destination): string {
  const root = useRootStore()
  const settings = withQuery('', {
    page: withoutSlash(destination.route),
    currency: root.quonCurrency,
    langCode: useI18nStore().langCode,
    api: root.exchangeUrl,
  })
  return `/hybrid/html/single.html#${[settings, ...queryFields(destination)].join('&')}`
}

/** Returns the name of a screen for `toPage` of a running web app. */
export function screenName(destination: Destination): string {
  const query = queryFields(destination).join('&')
  return encodeURIComponent(withoutSlash(destination.route) + (query && `?${query}`))
}

const withoutSlash = (route: string) => route.replace(/^\//, '')
