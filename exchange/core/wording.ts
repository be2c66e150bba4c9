import { interpolate } from '@common/texts/interpolate'
import { packOf, type Pack } from '@common/texts/languages'

/** English is the fallback. */
export type Translated = Readonly<{ en: string } & Partial<Record<Pack, string>>>
export type Wording = string | Translated

export const inLanguage = (wording: Wording, language: string): string =>
  typeof wording === 'string' ? wording : (wording[packOf(language)] ?? wording.en)

/** In this order: English, simplified and traditional Chinese, Japanese, Korean, Vietnamese. */
export const translations = (
  en: string,
  zh_CN: string,
  zh_TW: string,
  jp: string,
  kor: string,
  vn: string,
): Translated => ({ en, zh_CN, zh_TW, jp, kor, vn })

/** Fills placeholders such as "{sum}", each in its own language. */
export const fillTranslated = (text: Translated, words: Readonly<Record<string, Wording>>): Translated =>
  Object.fromEntries(
    Object.entries(text).map(([pack, template]) => [
      pack,
      interpolate(
        template,
        Object.fromEntries(Object.entries(words).map(([name, word]) => [name, inLanguage(word, pack)])),
      ),
    ]),
  ) as Translated

export const escapeHtml = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
