/**
 * The languages of the app. To add one, add its line, which runs it in English, and then a folder with its texts. While some
 * are missing, its `shell.ts` and `web.ts` begin with English: `...english, ...own`.
 */
const supportedLanguages = [
  { pack: 'zh_CN', code: 'zh_CN', name: '简体中文' },
  { pack: 'en', code: 'en_US', name: 'English' },
  { pack: 'kor', code: 'ko_KR', name: '한국어' },
  { pack: 'zh_TW', code: 'zh_TW', name: '繁體中文' },
  { pack: 'vn', code: 'vi_VN', name: 'Việt' },
  // Without a name it isn't offered in the settings. The web app uses it if its address requests it.
  { pack: 'jp', code: 'ja_JP' },
] as const

/** The folder with the texts of a language. Some callers use it as the language code. */
export type Pack = (typeof supportedLanguages)[number]['pack']
export const packs: readonly Pack[] = supportedLanguages.map(({ pack }) => pack)

/** The languages that the user can choose, each with its own name. */
export const languages: readonly { value: string; name: string }[] = supportedLanguages.flatMap((language) =>
  'name' in language ? { value: language.code, name: language.name } : [],
)

export const languageName = (langCode: string): string =>
  languages.find(({ value }) => value === langCode)?.name ?? ''

const findLanguage = (langCode: string) =>
  supportedLanguages.find(({ pack, code }) => code === langCode || pack === langCode) ?? supportedLanguages[0]

export const packOf = (langCode: string): Pack => findLanguage(langCode).pack

/** Returns "en_US" for "en_US" and for its folder "en". */
export const codeOf = (langCode: string): string => findLanguage(langCode).code
