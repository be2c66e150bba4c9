import { helpSitePage } from '@common/help/site'
import { pages } from '@kit/page'
import { useRootStore } from './rootStore'

/** Opens the help about deposits and withdrawals. */
export const openHelp = (): void =>
  pages.open(helpSitePage(useRootStore().langCode, 'depositsAndWithdrawals'))
