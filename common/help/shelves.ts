import type { ArticleSummary } from '../records/messages'

/** The shelves of the help centre in their order, each with the name of its title. */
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

/** The shelves that hold something. `answers` come in the order of the categories; what couldn't be had is missing. */
export const shelvesOf = (answers: readonly (readonly ArticleSummary[] | undefined)[]): Shelf[] =>
  categories
    .map(({ title }, place) => ({
      title,
      articles: (answers[place] ?? []).toSorted((a, b) => a.sort - b.sort),
    }))
    .filter(({ articles }) => articles.length)

/** What is left when only titles that hold the text count. */
export function matching(shelves: readonly Shelf[], text: string): readonly Shelf[] {
  if (!text) return shelves
  const wanted = text.toLocaleLowerCase()
  return shelves
    .map((shelf) => ({
      ...shelf,
      articles: shelf.articles.filter(({ title }) => title.toLocaleLowerCase().includes(wanted)),
    }))
    .filter(({ articles }) => articles.length)
}
