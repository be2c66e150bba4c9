import { inLanguage } from '../frame/wording'
import type { Translated } from '../frame/wording'

/** What the exchange has written in every language. */
export interface Article {
  title: Translated
  /** One paragraph each. */
  text: readonly Translated[]
}

export const bodyOf = ({ text }: Article, language: string) =>
  text.map((paragraph) => `<p>${inLanguage(paragraph, language)}</p>`).join('')
