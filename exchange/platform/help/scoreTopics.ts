/*
 * Scores how well a question fits each help topic. createScorer learns once from the known
 * questions of a pack which words belong to which topics, and returns a function that scores any
 * question against them. A score adds up the closest known question, the words shared with the
 * topic as a whole, and the article's keywords. Both sides pass through normalize and partsOf, so
 * a change to either affects all comparisons, as well as the lookup of known questions in
 * findArticles.
 */
import type { Pack } from '@common/texts/languages'
import { helpTexts, type ArticleName } from './texts'

/** An article, or "none" for known questions without one. */
export type Topic = ArticleName | 'none'

export interface KnownQuestion {
  topic: Topic
  text: string
}

/**
 * Titles count as questions, too. Unanswered questions come last, so in the Map that findArticles
 * builds they win over an equal question of an article.
 */
export function knownQuestions(pack: Pack): KnownQuestion[] {
  const { articles, unanswered } = helpTexts(pack)
  return [
    ...Object.entries(articles).flatMap(([name, { title, questions }]) =>
      [title, ...questions].map((text) => ({ topic: name as ArticleName, text })),
    ),
    ...unanswered.map((text) => ({ topic: 'none', text }) as const),
  ]
}

/**
 * For a question with the same parts as a known one. Less overlap counts by its square: if both
 * weigh 4 and share 2, the score is 3 × 2² / (4 × 4) = 0.75.
 */
const sameQuestionScore = 3
/** For a question whose every word is known from the questions of a topic. */
const sameWordsScore = 0.5

/** A keyword gives one point at most. What few topics have in common counts more. */
export function createScorer(pack: Pack, questions: readonly KnownQuestion[] = knownQuestions(pack)) {
  const knownParts = questions.flatMap(({ topic, text }) =>
    // On phones Vietnamese is often written without its accents.
    [...new Set([text, withoutAccents(text)])].map((written) => ({
      topic,
      parts: partsOf(written),
      has: keywordFinder(written),
    })),
  )
  // Counts topics, not questions: a word in ten questions of one topic is still a word of one
  // topic.
  const topicsOf = new Map<string, Set<Topic>>()
  for (const { topic, parts } of knownParts)
    for (const part of parts) topicsOf.set(part, (topicsOf.get(part) ?? new Set()).add(topic))

  const topicCount = new Set(questions.map(({ topic }) => topic)).size
  // A part found in two topics weighs 1, and one found in all of them 0. With 32 topics, one topic
  // gives (5/4)² = 1.56 and eight give (2/4)² = 0.25. An unknown part counts as half a topic and
  // weighs most, 2.25, so words that no known question has lower the score. There must be more
  // than two topics, or the divisor is no longer positive.
  const weightFor = (topics = 0.5) => (Math.log(topicCount / topics) / Math.log(topicCount / 2)) ** 2
  const weigh = (parts: Iterable<string>) => {
    let sum = 0
    for (const part of parts) sum += weightFor(topicsOf.get(part)?.size)
    return sum
  }
  // In the order of knownParts, since the scorer looks them up by index.
  const weights = knownParts.map(({ parts }) => weigh(parts))

  const keywords = Object.entries(helpTexts(pack).articles).flatMap(([name, article]) =>
    article.keywords.map(normalize).map((keyword) => {
      const topics = new Set(knownParts.flatMap(({ topic, has }) => (has(keyword) ? topic : [])))
      // At least two topics are assumed, which caps a keyword at one point. It also covers a
      // keyword that is in no known question, whose zero topics would give an infinite weight.
      return { topic: name as ArticleName, keyword, weight: weightFor(Math.max(topics.size, 2)) }
    }),
  )

  return (question: string): Map<Topic, number> => {
    const parts = partsOf(question)
    const weight = weigh(parts)
    const best = new Map<Topic, number>()
    for (const [index, { topic, parts: others }] of knownParts.entries()) {
      const shared = weigh([...parts].filter((part) => others.has(part)))
      // Without anything shared the score stays 0, which also avoids dividing 0 by 0 for a
      // question without words.
      const score = shared && (sameQuestionScore * shared ** 2) / (weight * (weights[index] ?? weight))
      if (score > (best.get(topic) ?? 0)) best.set(topic, score)
    }
    // A new Map for each question, because scoreIn in findArticles.ts writes the English scores
    // into it.
    const scores = new Map<Topic, number>()
    for (const [topic, score] of best) {
      // Here the words may come from different questions of the topic. If all are known there,
      // this adds the full 0.5. The weight can't be 0, as only topics that share something are in
      // best.
      const shared = weigh([...parts].filter((part) => topicsOf.get(part)?.has(topic)))
      scores.set(topic, score + (sameWordsScore * shared) / weight)
    }
    const has = keywordFinder(question)
    // Points of several keywords add up, and a keyword can bring in a topic that shares no words
    // with the question.
    for (const { topic, keyword, weight: points } of keywords)
      if (has(keyword)) scores.set(topic, (scores.get(topic) ?? 0) + points)
    return scores
  }
}

/** The beginnings of words; single letters and pairs of them where words aren't kept apart. */
function partsOf(question: string): ReadonlySet<string> {
  const latin = /[\p{Script=Latin}\p{M}\p{N}]+/gu
  const text = normalize(question)
  const letters = [...text.replace(latin, '').replaceAll(' ', '')]
  const pairs = letters.slice(1).map((letter, index) => `${letters[index]}${letter}`)
  // "withdrawal" and "withdrawing" both give "withdr", and "怎么买" gives 怎, 么, 买, 怎么 and 么买. Digits
  // go with the Latin words.
  return new Set([...(text.match(latin) ?? []).map((word) => word.slice(0, 6)), ...letters, ...pairs])
}

function keywordFinder(question: string): (keyword: string) => boolean {
  // The space in front lets a keyword match only where a word begins, though it may end inside
  // one: "order" is found in "orders" but not in "reorder".
  const text = ` ${normalize(question)}`
  const unspaced = text.replaceAll(' ', '')
  // Someone who types accents is taken at their word. Otherwise the keyword loses its accents,
  // too, so "phí" is found in "phi rut".
  const hasAccents = text !== withoutAccents(text)
  return (keyword) => {
    if (/\p{Script=Latin}/u.test(keyword))
      return text.includes(` ${hasAccents ? keyword : withoutAccents(keyword)}`)
    // Korean spacing varies; Chinese and Japanese have none.
    return unspaced.includes(keyword.replaceAll(' ', ''))
  }
}

/**
 * Apostrophes vanish, so "can't" equals "cant", while other signs become a space and "0.1%"
 * becomes "0 1". NFC comes first so that an accented letter is the same whether it was typed as
 * one character or two.
 */
export const normalize = (text: string): string =>
  text
    .normalize('NFC')
    .toLowerCase()
    .replace(/['’]/g, '')
    .replace(/[^\p{L}\p{M}\p{N}]+/gu, ' ')
    .trim()

/**
 * Text without Latin letters is left alone, because NFD would also split the marks off kana and
 * turn が into か. The letter đ has no separate mark to remove and needs its own replacement. It has
 * to be in lower case already.
 */
const withoutAccents = (text: string): string =>
  /\p{Script=Latin}/u.test(text)
    ? text.normalize('NFD').replace(/\p{M}/gu, '').replaceAll('đ', 'd').normalize('NFC')
    : text
