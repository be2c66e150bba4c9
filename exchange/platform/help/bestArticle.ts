import { articleIn, shelves, type ShownArticle } from '.'

/** The article that shares the most telling words with a question. */
export async function bestArticle(question: string, language: string): Promise<ShownArticle | undefined> {
  const numbers = Object.values(shelves).flatMap((shelf) => shelf.map(([id]) => String(id)))
  const articles = await Promise.all(numbers.map((id) => articleIn(id, language)))
  const all = articles.flatMap((article) =>
    article
      ? [{ article, title: stemsOf(article.title), text: stemsOf(article.content.replace(/<[^>]+>/g, ' ')) }]
      : [],
  )
  const asked = Array.from(stemsOf(question), (stem) => {
    const known = all.filter(({ title, text }) => title.has(stem) || text.has(stem)).length
    // What stands everywhere tells nothing.
    return { stem, weight: known ? Math.log(all.length / known) : 0 }
  })
  let best: { article?: ShownArticle; score: number } = { score: 2 }
  for (const { article, title, text } of all) {
    const score = asked.reduce(
      (sum, { stem, weight }) => sum + weight * (title.has(stem) ? 3 : text.has(stem) ? 1 : 0),
      0,
    )
    if (score > best.score) best = { article, score }
  }
  return best.article
}

const segmenter = new Intl.Segmenter(undefined, { granularity: 'word' })

/** "Deposits" and "deposit" are the same; in Korean two syllables tell as much. */
const stemsOf = (text: string) =>
  new Set(
    Array.from(segmenter.segment(text.slice(0, 2000).toLowerCase()))
      .filter(({ isWordLike }) => isWordLike)
      .map(({ segment }) => segment.slice(0, /\p{Script=Hangul}/u.test(segment) ? 2 : 5)),
  )
