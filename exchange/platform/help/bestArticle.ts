import { inLanguage } from '../../frame/wording'
import { articleNamed, type ShownArticle } from '.'
import { asked } from './asked'
import type { ArticleName } from './en'

/** The article that a question asks for, by its words. */
export async function bestArticle(question: string, language: string): Promise<ShownArticle | undefined> {
  const heard = listen(question)
  let best: { name?: ArticleName; score: number } = { score: 0 }
  for (const [name, words] of Object.entries(asked) as [ArticleName, (typeof asked)[ArticleName]][]) {
    if (!words) continue
    // Many write English, whatever they read.
    const its = new Set([inLanguage(words, language), words.en].flatMap((list) => list.split(', ')))
    const score = [...its].filter(heard).length
    if (score > best.score) best = { name, score }
  }
  return best.name && articleNamed(best.name, language)
}

/** Tells whether a word, or the beginning of one, is in a question. */
function listen(question: string): (word: string) => boolean {
  const text = ` ${plain(question.slice(0, 2000))}`
  const unspaced = text.replaceAll(' ', '')
  // On a phone Vietnamese is often written without its marks.
  const hasMarks = text !== bare(text)
  return (word) => {
    const its = plain(word)
    if (/\p{Script=Latin}/u.test(its)) return text.includes(` ${hasMarks ? its : bare(its)}`)
    // Koreans leave blanks out as they like, and Chinese and Japanese know none.
    return unspaced.includes(its.replaceAll(' ', ''))
  }
}

const plain = (text: string) =>
  text
    .normalize('NFC')
    .toLowerCase()
    .replace(/['’]/g, '')
    .replace(/[^\p{L}\p{M}\p{N}]+/gu, ' ')

const bare = (text: string) =>
  text.normalize('NFD').replace(/\p{M}/gu, '').replaceAll('đ', 'd').normalize('NFC')
