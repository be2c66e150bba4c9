import { readOutsideAddress, withQuery } from '@common/addresses'
import { readPair } from '@common/pairs'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { post } from './bridge'

/**
 * Leads to other screens. Each of them is a native page of its own: a route never changes inside its web view.
 */
export function useDirect() {
  /** A route of the web half, with its query. */
  function toPage(path: string, replace = false): void {
    const go = replace ? pages.replace : pages.open
    const text = path.split('?')[1]
    const query = text === undefined ? '' : `?${text}`
    if (path.includes('/trade')) toTrade(path, query)
    else if (path.includes('/login')) go(`/pages/exchange/login${query}`)
    else if (path.includes('/register')) go(`/pages/exchange/register${query}`)
    else if (path.includes('property')) pages.switchTab(`/pages/exchange/property${query}`)
    else go(`/pages/exchange/common?page=${path.replace(/^\//, '').replace('?', '&')}`)
  }

  return {
    toPage,
    /** Closes native pages; the first value means nothing. */
    goBack: (_first?: unknown, count = 1): void => pages.back(count),
    toCustomer: (): void => pages.open(ways.help.support()),
    /** Opens an address in the phone's own browser. */
    toBrowser(address: string): void {
      const url = readOutsideAddress(address)
      if (url) post({ action: 'browser', url: encodeURIComponent(url) })
    },
    /** Opens an address inside the app. */
    toInterBrowser(address: string): void {
      const url = readOutsideAddress(address)
      if (url) pages.open(withQuery('/pages/exchange/browser', { needHeader: 1, url }))
    },
    /** The assets tab; `tab` names the account that it shows. */
    toProperty(tab = ''): void {
      if (tab) post({ action: 'setStorage', key: 'switch_property', content: tab })
      // The tab reads the account as it appears, so that has to be stored by then.
      setTimeout(() => toPage(`/property?tab=${tab}`), tab ? 200 : 0)
    },
    toLogin: (): void => pages.replace(ways.entrance.login()),
    reload: (): void => location.reload(),
  }
}

function toTrade(path: string, query: string): void {
  const fields = new URLSearchParams(query)
  const coin = readPair(fields.get('symbol') ?? '')
  if (path.includes('/trade/contract'))
    post({ action: 'contract', coin, couponNo: fields.get('couponNo') ?? '' })
  else post({ action: 'spot', coin })
}
