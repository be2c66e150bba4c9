import { helpSitePage } from '@common/help/site'
import { pages } from '@kit/page'
import { useRootStore } from './rootStore'

/** What there is to read about deposits and withdrawals. */
export const openHelp = (): void =>
  pages.open(helpSitePage(useRootStore().langCode, 'depositsAndWithdrawals'))
