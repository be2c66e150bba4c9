import { loadTexts } from '@common/texts'
import { packOf, type Pack } from '@common/texts/languages'
import { textAt } from '@common/texts/say'
import { webTexts } from '@common/texts/web'
import { escaped } from '../../frame/wording'
import type { Written } from './article'
import { en, type ArticleName } from './en'
import { jp } from './jp'
import { kor } from './kor'
import { vn } from './vn'
import { zh_CN } from './zh_CN'
import { zh_TW } from './zh_TW'

const packs: { [Name in Pack]?: Record<ArticleName, Written> } = { en, zh_CN, zh_TW, jp, kor, vn }

/** What stands on the shelves of the help centre, in this order, each with its number. */
export const shelves: Readonly<Record<number, readonly (readonly [number, ArticleName])[]>> = {
  0: [
    [101, 'start'],
    [102, 'deposit'],
    [103, 'buy'],
    [104, 'withdraw'],
    [105, 'secure'],
  ],
  1: [
    [111, 'code'],
    [116, 'lostAuthenticator'],
    [112, 'missing'],
    [113, 'locked'],
    [114, 'packets'],
    [115, 'boxes'],
  ],
  2: [
    [121, 'orders'],
    [123, 'fees'],
    [124, 'futures'],
    [122, 'liquidation'],
    [125, 'funding'],
  ],
  3: [
    [131, 'networks'],
    [132, 'memo'],
  ],
  8: [
    [181, 'buyFromMember'],
    [182, 'sellToMember'],
    [183, 'appeal'],
    [185, 'paidTooLate'],
    [184, 'bestPrice'],
  ],
}

/** Those that only links lead to. The app asks for the terms of trades under one number in Chinese, and under another in all other languages. */
const unlisted: readonly (readonly [number, ArticleName])[] = [
  [12, 'privacy'],
  [32, 'service'],
  [168, 'tradeTerms'],
  [169, 'tradeTerms'],
]

const byNumber = new Map<string, ArticleName>(
  [...Object.values(shelves).flat(), ...unlisted].map(([id, name]) => [String(id), name]),
)

export interface ShownArticle {
  title: string
  /** Markup. */
  content: string
}

/** An article by its number, in the reader's language. */
export async function articleIn(id: string, language: string): Promise<ShownArticle | undefined> {
  const name = byNumber.get(id)
  return name && articleNamed(name, language)
}

export async function articleNamed(name: ArticleName, language: string): Promise<ShownArticle> {
  const { title, text }: Written = (packs[packOf(language)] ?? en)[name]
  const dictionary = { ...webTexts(language), ...(await loadTexts(language)) }
  const named = (words: string) =>
    escaped(words).replace(/\{([\w.]+)\}/g, (_, key: string) => `<b>${escaped(textAt(dictionary, key))}</b>`)
  const parts = text.map((part) =>
    typeof part === 'string'
      ? `<p>${named(part)}</p>`
      : `<ol>${part.map((step) => `<li>${named(step)}</li>`).join('')}</ol>`,
  )
  return { title, content: parts.join('') }
}
