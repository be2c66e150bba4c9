import { helpSitePage } from '@common/help/site'
import { pages } from '@kit/page'
import { useRootStore } from './rootStore'

const locales: Record<string, string> = {
  zh_CN: 'zh-cn',
  zh_TW: 'zh-tw',
  en_US: 'en-us',
  en: 'en-us',
  ko_KR: 'en-us',
}

/** What there is to read about deposits and withdrawals, in the user's language or the nearest that the help site has. */
export const openHelp = (): void =>
  pages.open(helpSitePage(locales[useRootStore().langCode] ?? 'zh-cn', 'depositsAndWithdrawals'))
