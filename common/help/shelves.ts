import type { ArticleSummary } from '../records/messages'

/** The sections of the help centre in their order. `title` is a text key. */
export const categories = [
  { id: 8, title: 'c2cTrade' },
  { id: 0, title: 'xinshouzhinan' },
  { id: 1, title: 'changjianwenti' },
  { id: 2, title: 'jiaoyizhinan' },
  { id: 3, title: 'bizhongziliao' },
  { id: 10, title: 'defiHelp' },
] as const

export interface Shelf {
  title: (typeof categories)[number]['title']
  articles: readonly ArticleSummary[]
}

/** Returns the sections that have articles. `answers` are in the order of `categories`; failed ones are undefined. */
export const shelvesOf = (answers: readonly (readonly ArticleSummary[] | undefined)[]): Shelf[] =>
  categories
    .map(({ title }, index) => ({
      title,
      articles: (answers[index] ?? []).toSorted((a, b) => a.sort - b.sort),
    }))
    .filter(({ articles }) => articles.length)

/** Returns the articles whose title contains the text. */
export function matching(shelves: readonly Shelf[], text: string): readonly Shelf[] {
  if (!text) return shelves
  const query = text.toLocaleLowerCase()
  return shelves
    .map((shelf) => ({
      ...shelf,
      articles: shelf.articles.filter(({ title }) => title.toLocaleLowerCase().includes(query)),
    }))
    .filter(({ articles }) => articles.length)
}
