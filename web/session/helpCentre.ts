/*
 * Opens one help page, reading the language at each call so that a change counts at once.
 */
import { helpSitePage } from '@common/help/site'
import { pages } from '@kit/page'
import { useRootStore } from './rootStore'

export const openHelp = (): void =>
  pages.open(helpSitePage(useRootStore().langCode, 'depositsAndWithdrawals'))
