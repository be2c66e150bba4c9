import { withQuery } from '@common/texts/addresses'
import { useI18nStore } from '../session/i18n'
import { useRootStore } from '../session/root'

/** A screen of the web half. Its query goes on to it as it is written. */
export interface Destination {
  route: string
  query?: Readonly<Record<string, string>>
}

/** Where a page gets its session, its back end and its language from is the app's own business alone. */
const ownKeys = ['page', 'api', 'token', 'key', 'quonId', 'langCode', 'currency']

const passedOn = ({ query = {} }: Destination) =>
  Object.entries(query)
    .filter(([key]) => !ownKeys.includes(key))
    // Inside an address these two would end the query.
    .map(([key, value]) => `${key}=${value}`.replace(/[?#]/g, encodeURIComponent))

/**
 * The address at which the web half opens a screen. The session isn't part of it, for addresses are written into
 * histories and logs: see `handSessionOver`. What the page is told stands behind the "#", so that the browser knows it for
 * the same page each time.
 */
export function entryPage(destination: Destination): string {
  const root = useRootStore()
  const told = withQuery('', {
    page: withoutSlash(destination.route),
    currency: root.quonCurrency,
    langCode: useI18nStore().langCode,
    api: root.exchangeUrl,
  })
  return `/hybrid/html/single.html#${[told, ...passedOn(destination)].join('&')}`
}

/** The same screen for a web half that runs already, as its `toPage` wants it. */
export function nameOf(destination: Destination): string {
  const query = passedOn(destination).join('&')
  return encodeURIComponent(withoutSlash(destination.route) + (query && `?${query}`))
}

const withoutSlash = (route: string) => route.replace(/^\//, '')
