import { packs } from '@common/texts/languages'
import { expect, test } from 'vitest'
import { articleIn, shelves } from '.'
import { bestArticle } from './bestArticle'

test.each(packs)('in %s the title of every article asks for that article', async (language) => {
  for (const [id] of Object.values(shelves).flat()) {
    const article = await articleIn(String(id), language)
    expect(await bestArticle(article?.title ?? '', language)).toEqual(article)
  }
})
