import { readOutsideAddress, withQuery } from '@common/addresses'
import { readPair } from '@common/pairs'
import { readSettings } from '@common/settings'
import { pages } from '@kit/page'
import { computed } from 'vue'
import { useRootStore } from './rootStore'
import { post } from './bridge'

const helpLocales: Record<string, string> = {
  zh_CN: 'zh-cn',
  zh_TW: 'zh-tw',
  en_US: 'en-us',
  en: 'en-us',
  ko_KR: 'en-us',
}

/**
 * Leads to other screens. Each of them is a native page of its own: a route never changes inside its web view.
 */
export function useDirect() {
  const root = useRootStore()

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

  const helpCenterLink = computed(() => {
    const locale = helpLocales[root.langCode] ?? 'zh-cn'
    return `${readSettings().helpSite}/hc/${locale}/categories/8257083835407`
  })

  return {
    toPage,
    /** Closes native pages; the first value means nothing. */
    goBack: (_first?: unknown, count = 1): void => pages.back(count),
    toCustomer: (): void => pages.open('/pages/exchange/customer'),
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
    toLogin: (): void => pages.replace('/pages/exchange/login'),
    reload: (): void => location.reload(),
    helpCenterLink,
  }
}

function toTrade(path: string, query: string): void {
  const fields = new URLSearchParams(query)
  const coin = readPair(fields.get('symbol') ?? '')
  if (path.includes('/trade/contract'))
    post({ action: 'contract', coin, couponNo: fields.get('couponNo') ?? '' })
  else post({ action: 'spot', coin })
}
