/*
 * Groups help articles under fixed categories and searches them by title. Lists are matched to
 * categories by position, so both need the same order. Sections without articles drop out in both
 * steps, and the given lists stay as they are.
 */
import type { ArticleSummary } from '../records/messages'

/** `title` is a text key. */
export const helpCategories = [
  { id: 8, title: 'c2cTrade' },
  { id: 0, title: 'xinshouzhinan' },
  { id: 1, title: 'changjianwenti' },
  { id: 2, title: 'jiaoyizhinan' },
  { id: 3, title: 'bizhongziliao' },
  { id: 10, title: 'defiHelp' },
] as const

export interface HelpSection {
  title: (typeof helpCategories)[number]['title']
  articles: readonly ArticleSummary[]
}

/** `lists` are in the order of `helpCategories`; failed ones are undefined. */
export const helpSections = (lists: readonly (readonly ArticleSummary[] | undefined)[]): HelpSection[] =>
  helpCategories
    .map(({ title }, index) => ({
      title,
      articles: (lists[index] ?? []).toSorted((a, b) => a.sort - b.sort),
    }))
    .filter(({ articles }) => articles.length)

/**
 * Compares without regard to case, and just with the titles of articles: a section's own title is
 * a key, not a shown text.
 */
export function filterSections(sections: readonly HelpSection[], text: string): readonly HelpSection[] {
  if (!text) return sections
  const query = text.toLocaleLowerCase()
  return sections
    .map((section) => ({
      ...section,
      articles: section.articles.filter(({ title }) => title.toLocaleLowerCase().includes(query)),
    }))
    .filter(({ articles }) => articles.length)
}
