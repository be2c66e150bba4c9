import { readSettings } from '../halves/settings'
import { ways } from '../ways'

const categories = { depositsAndWithdrawals: '8257083835407', notices: '8195216295695' }

/**
 * A page of the outside help site. Where there is none, the app's own help centre, or its list of news, has the same.
 *
 * @param locale As the site calls its languages: "zh-cn".
 */
export function helpSitePage(locale: string, category?: keyof typeof categories, title?: string): string {
  const { helpSite } = readSettings()
  if (!helpSite) return category === 'notices' ? ways.messages.news() : ways.help.centre()
  const url = `${helpSite}/hc/${locale}${category ? `/categories/${categories[category]}` : ''}`
  return ways.help.outside({ needHeader: 1, title, url })
}
