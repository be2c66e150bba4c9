import { parseOutsideAddress } from '@common/texts/addresses'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { post } from './bridge'

// Both lead only to addresses of the web, whatever text they are given.

/** Shows a page of the web inside the app, under a title. */
export function openInApp(address: string, title?: string): void {
  const url = parseOutsideAddress(address)
  if (url) pages.open(routes.help.outside({ needHeader: 1, title, url }))
}

/** Shows it in the phone's own browser. */
export function openInBrowser(address: string): void {
  const url = parseOutsideAddress(address)
  if (url) post({ action: 'browser', url: encodeURIComponent(url) })
}
