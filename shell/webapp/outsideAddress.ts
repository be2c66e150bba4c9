import { parseOutsideAddress } from '@common/texts/addresses'
import { urlOf } from '@kit/url'

/**
 * The address that the page was opened for. Callers write it encoded or as it is, so it may hold an "&" of its own: it
 * ends where one of the page's other values begins. What lies beside the app itself is no outside page: it would get the
 * rights of the app's own.
 */
export function readAddress(queryText: string): string {
  const [, written] = /(?:^|&)url=(.*?)(?=&(?:title|needHeader)=|$)/s.exec(queryText) ?? []
  const address = parseOutsideAddress(written) ?? ''
  const url = urlOf(address)
  return url && url.origin !== location.origin ? address : ''
}

export function isOwnSite(origin: string, ownSites: readonly string[]): boolean {
  const url = urlOf(origin)
  return url?.protocol === 'https:' && ownSites.includes(url.host)
}
