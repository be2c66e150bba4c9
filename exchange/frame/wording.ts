import { fill } from '@common/texts/fill'
import { packOf } from '@common/texts/packs'
import type { Pack } from '@common/texts/packs'

/** One text in every language. */
export type Translated = Readonly<Record<Pack, string>>
/** A bare text says the same in all of them. */
export type Wording = string | Translated

export const inLanguage = (wording: Wording, language: string): string =>
  typeof wording === 'string' ? wording : wording[packOf(language)]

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
  ) as Record<Pack, string>

/** Somebody's words, as a part of markup. */
export const escaped = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
