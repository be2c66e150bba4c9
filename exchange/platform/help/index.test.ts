/*
 * Compares each translated article with the English one by what has to survive translation: its
 * figures, its number of buttons and its filled placeholders. The articles come from readArticle
 * as finished HTML, so the labels put into them are checked along with the texts.
 */
import { packOf } from '@common/texts/languages'
import { expect, test } from 'vitest'
import { articleList, readArticle } from '.'

/**
 * The last four are the ids that index.ts keeps out of articleList. They aren't exported, so
 * another one has to be added here by hand.
 */
const numbers = [...Object.values(articleList).flatMap((list) => list.map(([id]) => id)), 12, 32, 168, 169]
/**
 * Matches what readArticle makes of a placeholder. Labels are left out of the figures, since a
 * translated label may have other digits than the English one.
 */
const buttons = /<b>(.*?)<\/b>/g

/** Ignores separators: "0.1%", "0,1%", "50,000". */
const figuresIn = (text: string) =>
  Array.from(text.replace(buttons, '').matchAll(/\d[\d.,]*/g), ([figure]) => figure.replace(/\D/g, '')).sort()

test.each(['zh_CN', 'zh_TW', 'jp', 'ko_KR', 'vi_VN'])(
  'translates articles into %s with the same numbers and buttons as in English',
  async (language) => {
    // If the language fell back to English, the article would be compared with itself and pass.
    expect(packOf(language)).not.toBe('en')
    for (const id of numbers) {
      const english = await readArticle(String(id), 'en')
      const own = await readArticle(String(id), language)
      // Figures are sorted as strings because word order differs between languages: "0,1%" and
      // "50.000" give "01" and "50000" wherever they stand.
      expect(figuresIn(own?.content ?? ''), own?.title).toEqual(figuresIn(english?.content ?? ''))
      expect(own?.content.match(buttons)?.length).toBe(english?.content.match(buttons)?.length)
      // An empty button means a key without a label, and a brace left over means a placeholder
      // that the pattern in readArticle didn't match.
      expect(`${own?.content}${english?.content}`).not.toMatch(/<b><\/b>|[{}]/)
    }
  },
)
