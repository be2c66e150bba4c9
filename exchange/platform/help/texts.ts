import type { Pack } from '@common/texts/languages'
import en from './texts/en.json'
import jp from './texts/jp.json'
import kor from './texts/kor.json'
import vn from './texts/vn.json'
import zh_CN from './texts/zh_CN.json'
import zh_TW from './texts/zh_TW.json'

export type ArticleName = keyof typeof en.articles

/** Names of buttons and screens stand in braces, by the key of their text: "{zichan}". */
interface Article {
  title: string
  /** Paragraphs, and lists of steps. */
  text: readonly (string | readonly string[])[]
  /** Words that ask for it. The beginning of a word is enough: "withdraw" finds "withdrawal". */
  keywords: readonly string[]
  /** Ways to ask for it: ten in each language for a new article, none for the terms of use. */
  questions: readonly string[]
}

interface HelpTexts {
  articles: Readonly<Record<ArticleName, Article>>
  unanswered: readonly string[]
}

const texts: { readonly [Name in Pack]?: HelpTexts } = { en, zh_CN, zh_TW, jp, kor, vn }

export const helpTexts = (pack: Pack): HelpTexts => texts[pack] ?? en
