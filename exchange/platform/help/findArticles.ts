import { packOf, type Pack } from '@common/texts/languages'
import { articleId } from '.'
import { createScorer, knownQuestions, normalize, type Topic } from './scoreTopics'

/** Below it, a topic has too little to do with the question. */
const minScore = 0.1
/** An article needs so much, and so much more than any other topic, to be the answer. */
const minLead = 1

interface Found {
  /** The best first. */
  ids: readonly string[]
  /** The first one is the answer. Otherwise the user has to choose. */
  isClear: boolean
}

export function findArticles(question: string, language: string): Found {
  const pack = packOf(language)
  const topic = finderFor(pack).topics.get(normalize(question))
  if (topic) return { ids: idsOf([topic]), isClear: true }

  const topics = [...scoreIn(pack, question.slice(0, 500))]
    .filter(([, score]) => score >= minScore)
    .sort(([, a], [, b]) => b - a)
  const [best = 0, next = 0] = topics.map(([, score]) => score)
  const isClear = best - next >= minLead
  return { ids: isClear && topics[0]?.[0] === 'none' ? [] : idsOf(topics.map(([topic]) => topic)), isClear }
}

const idsOf = (topics: readonly Topic[]) =>
  topics.flatMap((topic) => (topic === 'none' ? [] : articleId(topic)))

function scoreIn(pack: Pack, question: string): Map<Topic, number> {
  const scores = finderFor(pack).score(question)
  // Many users write English, whatever they read.
  if (pack !== 'en')
    for (const [topic, score] of finderFor('en').score(question))
      scores.set(topic, Math.max(score, scores.get(topic) ?? 0))
  return scores
}

const createFinder = (pack: Pack) => ({
  score: createScorer(pack),
  topics: new Map(knownQuestions(pack).map(({ topic, text }) => [normalize(text), topic])),
})
const finders = new Map<Pack, ReturnType<typeof createFinder>>()
function finderFor(pack: Pack) {
  const finder = finders.get(pack) ?? createFinder(pack)
  finders.set(pack, finder)
  return finder
}
