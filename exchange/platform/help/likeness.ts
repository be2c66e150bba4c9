import type { Pack } from '@common/texts/languages'
import { bare, plain } from './letters'
import { questionsIn } from './questions'
import type { Topic } from './topic'

/** How much a question is like those that people are known to ask, by what they ask about: 1 is the very same. */
export type Likeness = ReadonlyMap<Topic, number>

/** Compares questions in one language. What few ask about tells more than what everybody says. */
export function listenerFor(pack: Pack): (question: string) => Likeness {
  const known = questionsIn(pack).flatMap(({ topic, text }) =>
    // On a phone Vietnamese is often written without its marks.
    [...new Set([text, bare(text)])].map((written) => ({ topic, parts: partsOf(written) })),
  )
  const topics = new Map<string, Set<Topic>>()
  for (const { topic, parts } of known)
    for (const part of parts) topics.set(part, (topics.get(part) ?? new Set()).add(topic))

  const weight = (part: string) => Math.log(25 / ((topics.get(part)?.size ?? 0) + 0.5)) ** 2
  const weigh = (parts: readonly string[]) => parts.reduce((sum, part) => sum + weight(part), 0)
  const weights = known.map(({ parts }) => weigh([...parts]))

  return (question) => {
    const asked = [...partsOf(question)]
    const own = weigh(asked)
    const likeness = new Map<Topic, number>()
    for (const [place, { topic, parts }] of known.entries()) {
      const shared = weigh(asked.filter((part) => parts.has(part)))
      const alike = shared && shared / Math.sqrt(own * (weights[place] ?? own))
      if (alike > (likeness.get(topic) ?? 0)) likeness.set(topic, alike)
    }
    return likeness
  }
}

/** The beginnings of words, and pairs of letters where words aren't kept apart. */
function partsOf(question: string): ReadonlySet<string> {
  const latin = /[\p{Script=Latin}\p{M}\p{N}]+/gu
  const text = plain(question)
  const letters = [...text.replace(latin, '').replaceAll(' ', '')]
  const pairs = letters.slice(1).map((letter, place) => `${letters[place]}${letter}`)
  return new Set([...(text.match(latin) ?? []).map((word) => word.slice(0, 6)), ...pairs])
}
