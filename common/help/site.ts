import { readSettings } from '../runtime/settings'
import { codeOf } from '../texts/languages'
import { routes } from '../routes'

const categories = { depositsAndWithdrawals: '8257083835407', notices: '8195216295695' }

/** Without an external help site, returns the address of the app's help centre, or of its announcements. */
export function helpSitePage(langCode: string, category?: keyof typeof categories, title?: string): string {
  const { helpSite } = readSettings()
  if (!helpSite) return category === 'notices' ? routes.messages.news() : routes.help.centre()
  const locale = codeOf(langCode).replace('_', '-').toLowerCase()
  const url = `${helpSite}/hc/${locale}${category ? `/categories/${categories[category]}` : ''}`
  return routes.help.outside({ needHeader: 1, title, url })
}
