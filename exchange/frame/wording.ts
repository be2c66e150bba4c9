import { fill } from '@common/texts/fill'
import { packOf, type Pack } from '@common/texts/languages'

/** One text in every language; English stands in where a translation is missing. */
export type Translated = Readonly<{ en: string } & Partial<Record<Pack, string>>>
/** A bare text says the same in all of them. */
export type Wording = string | Translated

export const inLanguage = (wording: Wording, language: string): string =>
  typeof wording === 'string' ? wording : (wording[packOf(language)] ?? wording.en)

/** One text in the order English, simplified and traditional Chinese, Japanese, Korean, Vietnamese. */
export const inAll = (
  en: string,
  zh_CN: string,
  zh_TW: string,
  jp: string,
  kor: string,
  vn: string,
): Translated => ({ en, zh_CN, zh_TW, jp, kor, vn })

/** The text with others in its places, such as "{sum}", each in the same language. */
export const filled = (text: Translated, words: Readonly<Record<string, Wording>>): Translated =>
  Object.fromEntries(
    Object.entries(text).map(([pack, its]) => [
      pack,
      fill(
        its,
        Object.fromEntries(Object.entries(words).map(([name, word]) => [name, inLanguage(word, pack)])),
      ),
    ]),
  ) as Translated

/** Somebody's words, as a part of markup. */
export const escaped = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
