/** The languages in which the exchange speaks to its members. */
export const locales = ['zh_CN', 'zh_TW', 'en_US', 'ja_JP', 'ko_KR', 'vi_VN'] as const
export type Locale = (typeof locales)[number]

/** One text in every language. */
export type Translated = Readonly<Record<Locale, string>>
/** A bare text says the same in all of them. */
export type Wording = string | Translated

const shortNames: Record<string, Locale> = { jp: 'ja_JP', kor: 'ko_KR', en: 'en_US', vn: 'vi_VN' }

/** The app's two halves write some languages differently; one without texts of its own reads Chinese. */
export function localeOf(code: string): Locale {
  const locale = shortNames[code] ?? code
  return locales.find((known) => known === locale) ?? 'zh_CN'
}

export const inLanguage = (wording: Wording, language: string): string =>
  typeof wording === 'string' ? wording : wording[localeOf(language)]
