import { packOf, type Pack } from '@common/texts/languages'
import { inLanguage } from '../../frame/wording'
import { articleNamed, type ShownArticle } from '.'
import { asked } from './asked'
import { bare, plain } from './letters'
import { listenerFor, type Likeness } from './likeness'
import type { Topic } from './topic'

/** The article that a question asks for; nothing when there is none. */
export async function bestArticle(question: string, language: string): Promise<ShownArticle | undefined> {
  const topic = topicOf(question.slice(0, 500), packOf(language))
  return topic === 'none' ? undefined : articleNamed(topic, language)
}

/** So many telling words weigh as much as a question that is known to the letter. */
const sameQuestion = 3
/** With less in common, a question is about something else. */
const least = 0.3

/** What is asked about: by the words that tell it, and by what others have asked. */
export function topicOf(question: string, pack: Pack): Topic {
  const hears = hearerOf(question)
  let best: { topic: Topic; score: number } = { topic: 'none', score: least }
  // Many write English, whatever they read.
  for (const spoken of new Set<Pack>([pack, 'en']))
    for (const [topic, alike] of listenerIn(spoken)(question)) {
      const words = topic === 'none' ? undefined : asked[topic]
      const its = new Set(words && [inLanguage(words, pack), words.en].flatMap((list) => list.split(', ')))
      const score = [...its].filter(hears).length + sameQuestion * alike ** 2
      if (score > best.score) best = { topic, score }
    }
  return best.topic
}

const listeners = new Map<Pack, (question: string) => Likeness>()
function listenerIn(pack: Pack) {
  const listener = listeners.get(pack) ?? listenerFor(pack)
  listeners.set(pack, listener)
  return listener
}

/** Tells whether a word, or the beginning of one, is in a question. */
function hearerOf(question: string): (word: string) => boolean {
  const text = ` ${plain(question)}`
  const unspaced = text.replaceAll(' ', '')
  const hasMarks = text !== bare(text)
  return (word) => {
    const its = plain(word)
    if (/\p{Script=Latin}/u.test(its)) return text.includes(` ${hasMarks ? its : bare(its)}`)
    // Koreans leave blanks out as they like, and Chinese and Japanese know none.
    return unspaced.includes(its.replaceAll(' ', ''))
  }
}
