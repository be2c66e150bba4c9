import { decodeText } from '@common/texts/addresses'
import { parseRecord } from '@common/records/json'
import { readSettings } from '@common/runtime/settings'
import { routes } from '@common/routes'
import { parseUrl } from '@kit/url'
import { isOwnSite, readAddress } from '../webapp/outsideAddress'

/** From a link or another app: untrusted. */
export interface LinkRequest {
  eventName?: unknown
  pageSign?: unknown
  path?: unknown
  params?: unknown
}

export function parseLink(text: string): LinkRequest | undefined {
  if (!/(?:tarvello|vazaravod):\/\//.test(text)) return parseRecord<LinkRequest>(text)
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

/** Pop-ups need the screen that opens them. */
const popups = /\/components\/|dialog$|picker$|^\/pages\/pay\/|^\/pages\/home\/recharge$/

export function findLinkedPage({ path, params }: LinkRequest): string | undefined {
  if (typeof path !== 'string') return undefined
  const queryParts = Object.entries(typeof params === 'object' && params ? params : {})
    .filter(([, value]) => ['string', 'number', 'boolean'].includes(typeof value))
    .map(([name, value]) => `${encodeValue(name)}=${encodeValue(String(value))}`)
  const [page = '', ...query] = path.split('?')
  const queryText = [query.join('?'), ...queryParts].filter(Boolean).join('&')
  const isOpen = !popups.test(page) && (!pagesWithSites.includes(page) || readAddress(queryText))
  return isOpen ? page + (queryText && `?${queryText}`) : undefined
}

/** Pages that show another site inside the app, without its address. */
const pagesWithSites: readonly string[] = [routes.help.outside.path, routes.desks.partnerPage.path]

/** Returns the site that a page would show, unless it is one of the app's own. */
export function findOutsideSite(address: string): URL | undefined {
  const [page = '', ...query] = address.split('?')
  const url = pagesWithSites.includes(page) ? parseUrl(readAddress(query.join('?'))) : undefined
  const { ownSites, helpSite, shareSite } = readSettings()
  const isOwn =
    url &&
    (isOwnSite(url.origin, ownSites) ||
      [helpSite, shareSite].some((site) => parseUrl(site)?.origin === url.origin))
  return isOwn ? undefined : url
}

/** Shell pages read pairs and routes unencoded; "/" is the only special character in them. */
const encodeValue = (text: string) => encodeURIComponent(text).replaceAll('%2F', '/')
