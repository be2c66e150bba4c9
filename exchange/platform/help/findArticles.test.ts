import { packs } from '@common/texts/languages'
import { expect, test } from 'vitest'
import { articleList } from '.'
import { findArticles } from './findArticles'
import { helpTexts } from './texts'

test.each(packs)('in %s the title of an article finds it at once', (pack) => {
  for (const [id, name] of Object.values(articleList).flat()) {
    const found = findArticles(helpTexts(pack).articles[name].title, pack)
    expect(found, name).toEqual({ ids: [String(id)], isClear: true })
  }
})
