/**
 * The languages that the app speaks. A new one gets its line here, which is enough to run it in English, and then a folder
 * with its texts. As long as these aren't all there, its `shell.ts` and `web.ts` begin with English: `...english, ...own`.
 */
const spoken = [
  { pack: 'zh_CN', code: 'zh_CN', name: '简体中文' },
  { pack: 'en', code: 'en_US', name: 'English' },
  { pack: 'kor', code: 'ko_KR', name: '한국어' },
  { pack: 'zh_TW', code: 'zh_TW', name: '繁體中文' },
  { pack: 'vn', code: 'vi_VN', name: 'Việt' },
  // Without a name nobody can choose it; the web half speaks it where it is asked to.
  { pack: 'jp', code: 'ja_JP' },
] as const

/** The folder with a language's texts. Some callers name the language like it. */
export type Pack = (typeof spoken)[number]['pack']
export const packs: readonly Pack[] = spoken.map(({ pack }) => pack)

/** Those that a person can choose, each by its own name. Both halves speak all of them. */
export const languages: readonly { value: string; name: string }[] = spoken.flatMap((language) =>
  'name' in language ? { value: language.code, name: language.name } : [],
)

export const languageName = (langCode: string): string =>
  languages.find(({ value }) => value === langCode)?.name ?? ''

const languageOf = (langCode: string) =>
  spoken.find(({ pack, code }) => code === langCode || pack === langCode) ?? spoken[0]

export const packOf = (langCode: string): Pack => languageOf(langCode).pack

/** Such as "en_US", also for a folder. */
export const codeOf = (langCode: string): string => languageOf(langCode).code
