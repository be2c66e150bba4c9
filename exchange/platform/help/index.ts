/*
 * Keeps the numbers and order of the help articles and builds an article's HTML for a language. An
 * id leads through names to the article's name, helpTexts gives the title and text for the
 * language's pack, and placeholders in the text are filled with the labels that the app itself
 * uses. The lists feed two Maps built once on loading, one for each direction, so an article can
 * be read or linked only if it stands in articleList or unlisted.
 */
import { loadTexts } from '@common/texts'
import { packOf } from '@common/texts/languages'
import { findText } from '@common/texts/translate'
import { webTexts } from '@common/texts/web'
import { escapeHtml } from '../../core/wording'
import { helpTexts, type ArticleName } from './texts'

/** Article ids and names by category, in display order. */
export const articleList: Readonly<Record<number, readonly (readonly [number, ArticleName])[]>> = {
  0: [
    [101, 'start'],
    [102, 'deposit'],
    [103, 'buy'],
    [104, 'withdraw'],
    [106, 'identity'],
    [105, 'secure'],
    [107, 'invite'],
    [108, 'language'],
  ],
  1: [
    [111, 'code'],
    [116, 'lostAuthenticator'],
    [112, 'missing'],
    [113, 'locked'],
    [117, 'contact'],
    [118, 'closeAccount'],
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

  // Shown below newcomer rewards, red packets and the futures activity.
  11: [
    [1101, 'newcomerRewards'],
    [1102, 'newcomerSteps'],
    [1103, 'newcomerAwards'],
  ],
  13: [
    [1301, 'unopenedPackets'],
    [1302, 'packetsForGuests'],
    [1303, 'packetShares'],
  ],
  15: [
    [1501, 'boxTimes'],
    [1502, 'boxDeposits'],
    [1503, 'boxTurnover'],
  ],
}

/** Only opened by links. The app has one id for the terms of trades in Chinese, another for the rest. */
const unlisted: readonly (readonly [number, ArticleName])[] = [
  [12, 'privacy'],
  [32, 'service'],
  [168, 'tradeTerms'],
  [169, 'tradeTerms'],
]

const numbered = [...Object.values(articleList).flat(), ...unlisted]
/**
 * Keys are strings because readArticle gets its id as a string. Both 168 and 169 lead to
 * "tradeTerms".
 */
const names = new Map(numbered.map(([id, name]) => [String(id), name]))
/**
 * A name with several ids keeps the last one, so "tradeTerms" gives "169".
 */
const ids = new Map(numbered.map(([id, name]) => [name, String(id)]))

/**
 * Empty for a name that is in neither list.
 */
export const articleId = (name: ArticleName): string => ids.get(name) ?? ''

interface Article {
  /**
   * Plain text that hasn't been escaped, unlike the content.
   */
  title: string
  /** HTML. */
  content: string
}

/**
 * Undefined for an unknown id, which is found out before any texts are loaded.
 */
export async function readArticle(id: string, language: string): Promise<Article | undefined> {
  const name = names.get(id)
  if (!name) return undefined
  const { title, text } = helpTexts(packOf(language)).articles[name]
  // Where both have a key, the loaded text replaces the one from webTexts.
  const dictionary = { ...webTexts(language), ...(await loadTexts(language)) }
  // The words are escaped before the tags go in, or the <b> would be escaped too. Labels come in
  // after that step and so are escaped on their own. A key consists of letters, digits,
  // underscores and dots; other text in braces stays as it is.
  const toHtml = (words: string) =>
    escapeHtml(words)
      .replace(/(\d) (?=[A-Z]{3})/g, '$1\u00a0') // "1 USDT" stays on one line
      .replace(/\{([\w.]+)\}/g, (_, key: string) => `<b>${escapeHtml(findText(dictionary, key))}</b>`)
  // A string becomes a paragraph, and a list of strings becomes numbered steps.
  const parts = text.map((part) =>
    typeof part === 'string'
      ? `<p>${toHtml(part)}</p>`
      : `<ol>${part.map((step) => `<li>${toHtml(step)}</li>`).join('')}</ol>`,
  )
  return { title, content: parts.join('') }
}
