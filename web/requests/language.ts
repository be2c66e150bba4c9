import { deviceStorage } from '@common/runtime/deviceStorage'
import { cookies } from '@kit/page'

/** Language codes that differ from the app's. */
const locales: Record<string, string> = { jp: 'ja_JP', kor: 'ko_KR', en: 'en_US' }

/** The chosen language, else that of the phone. */
export const readLanguage = (): string => deviceStorage.language.get() || cookies.get('quon_sys_lang_code')

export const readLocale = () => locales[readLanguage()] ?? readLanguage()
