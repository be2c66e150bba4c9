import { readOutsideAddress } from '@common/addresses'

/**
 * The address that the page was opened for. Callers write it encoded or as it is, so it may hold an "&" of its own: it
 * ends where one of the page's other values begins.
 */
export function readAddress(queryText: string): string {
  const [, url] = /(?:^|&)url=(.*?)(?=&(?:title|needHeader)=|$)/s.exec(queryText) ?? []
  return readOutsideAddress(url) ?? ''
}

export function readTitle(text = ''): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

export const isOwnSite = (origin: string, ownSites: readonly string[]) =>
  URL.canParse(origin) && new URL(origin).protocol === 'https:' && ownSites.includes(new URL(origin).host)
