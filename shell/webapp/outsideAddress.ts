import { parseOutsideAddress } from '@common/texts/addresses'
import { parseUrl } from '@kit/url'

/**
 * Callers may leave the address unencoded, so it can contain an "&" and ends where `title` or `needHeader` begins.
 * Pages on the app's own origin are refused, because they would have the rights of the app.
 */
export function readAddress(queryText: string): string {
  const [, rawAddress] = /(?:^|&)url=(.*?)(?=&(?:title|needHeader)=|$)/s.exec(queryText) ?? []
  const address = parseOutsideAddress(rawAddress) ?? ''
  const url = parseUrl(address)
  return url && url.origin !== location.origin ? address : ''
}

export function isOwnSite(origin: string, ownSites: readonly string[]): boolean {
  const url = parseUrl(origin)
  return url?.protocol === 'https:' && ownSites.includes(url.host)
}
