/*
 * Both functions do nothing when `parseOutsideAddress` returns no address.
 */
import { parseOutsideAddress } from '@common/texts/addresses'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { post } from './bridge'

// Both open only web addresses.

export function openInApp(address: string, title?: string): void {
  const url = parseOutsideAddress(address)
  if (url) pages.open(routes.help.outside({ needHeader: 1, title, url }))
}

export function openInBrowser(address: string): void {
  const url = parseOutsideAddress(address)
  // The message carries the address encoded, whereas the route above is given it unencoded.
  if (url) post({ action: 'browser', url: encodeURIComponent(url) })
}
