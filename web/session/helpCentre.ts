import { readSettings } from '@common/settings'
import { useRootStore } from './rootStore'

const locales: Record<string, string> = {
  zh_CN: 'zh-cn',
  zh_TW: 'zh-tw',
  en_US: 'en-us',
  en: 'en-us',
  ko_KR: 'en-us',
}

/** The help site's first page, in the user's language or the nearest that it has. */
export const helpCentre = (): string =>
  `${readSettings().helpSite}/hc/${locales[useRootStore().langCode] ?? 'zh-cn'}/categories/8257083835407`
