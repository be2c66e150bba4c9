import { decodeText } from '@common/texts/addresses'
import { parseRecord } from '@common/records/json'
import { readSettings } from '@common/runtime/settings'
import { routes } from '@common/routes'
import { urlOf } from '@kit/url'
import { isOwnSite, readAddress } from '../webapp/outsideAddress'

/** What a link, or another app, wants of this one. Anybody can write one. */
export interface Request {
  eventName?: unknown
  /** The code of a payment. */
  pageSign?: unknown
  path?: unknown
  params?: unknown
}

/** A link of the app's own, or a record as JSON text; nothing when it is neither. */
export function readLink(text: string): Request | undefined {
  if (!/(?:tarvello|vazaravod):\/\//.test(text)) return parseRecord<Request>(text)
  const query = /\?(.*)/s.exec(text)?.[1]
  if (query === undefined) return undefined
  const request: Record<string, unknown> = {}
  for (const pair of query.split('&')) {
    const [, name = '', value = ''] = /^([^=]*)=?(.*)$/s.exec(pair) ?? []
    request[name] = value
  }
  if (!request.params) return request
  const params = parseRecord(decodeText(String(request.params)) ?? '')
  return params && { ...request, params }
}

/** Windows that only make sense to the screen that asks them something. */
const popups = /\/components\/|dialog$|picker$|^\/pages\/pay\/|^\/pages\/home\/recharge$/

/** The page that the request names, with its values; nothing for what a link may not open. */
export function pageOf({ path, params }: Request): string | undefined {
  if (typeof path !== 'string') return undefined
  const values = Object.entries(typeof params === 'object' && params ? params : {})
    .filter(([, value]) => ['string', 'number', 'boolean'].includes(typeof value))
    .map(([name, value]) => `${encoded(name)}=${encoded(String(value))}`)
  const [page = '', ...query] = path.split('?')
  const queryText = [query.join('?'), ...values].filter(Boolean).join('&')
  const isOpen = !popups.test(page) && (!showsSites.includes(page) || readAddress(queryText))
  return isOpen ? page + (queryText && `?${queryText}`) : undefined
}

/** Pages that show another site inside the app, where nobody sees whose it is. */
const showsSites: readonly string[] = [routes.help.outside.path, routes.desks.merchantPage.path]

/** The address that a page would show, unless it is on one of the app's own sites. */
export function strangerOn(address: string): URL | undefined {
  const [page = '', ...query] = address.split('?')
  const url = showsSites.includes(page) ? urlOf(readAddress(query.join('?'))) : undefined
  const { ownSites, helpSite, shareSite } = readSettings()
  const isOwn =
    url &&
    (isOwnSite(url.origin, ownSites) ||
      [helpSite, shareSite].some((site) => urlOf(site)?.origin === url.origin))
  return isOwn ? undefined : url
}

/** Native pages read pairs and routes as they stand, and those have nothing but a "/" to encode. */
const encoded = (text: string) => encodeURIComponent(text).replaceAll('%2F', '/')
