import { readOutsideAddress } from '@common/addresses'

/**
 * The address that the page was opened for. Callers write it encoded or as it is, so it may hold an "&" of its own: it
 * ends where one of the page's other values begins. What lies beside the app itself is no outside page: it would get the
 * rights of the app's own.
 */
export function readAddress(queryText: string): string {
  const [, url] = /(?:^|&)url=(.*?)(?=&(?:title|needHeader)=|$)/s.exec(queryText) ?? []
  const address = readOutsideAddress(url) ?? ''
  return URL.canParse(address) && new URL(address).origin !== location.origin ? address : ''
}

export const isOwnSite = (origin: string, ownSites: readonly string[]) =>
  URL.canParse(origin) && new URL(origin).protocol === 'https:' && ownSites.includes(new URL(origin).host)
