/*
 * Checks that useNews starts from stored entries and ignores an answer that arrives after the
 * language has changed. Each request is held open, so the test decides when it is answered.
 */
import { showPageWith } from '@kit/screen/testing'
import { expect, test } from 'vitest'
import { useI18nStore } from '../session/i18n'
import { testShell } from '../testing'
import { useNews } from './useNews'

test('news of the last visit is there at once; what comes late in the former language is dropped', async () => {
  const { storage } = testShell({ stored: { news_zh_CN: '["旧"]' } })
  const answers: ((news?: string[]) => void)[] = []
  let news: ReturnType<typeof useNews<string>> | undefined
  const screen = showPageWith(() => {
    news = useNews(
      'news',
      () => 0,
      () => new Promise((resolve) => answers.push(resolve)),
    )
  })
  await expect.poll(() => news?.entries.value).toEqual(['旧'])

  await useI18nStore().setLangCode('en_US')
  // Answers the request made for zh_CN when the key already ends in en_US.
  answers[0]?.(['新'])
  await expect.poll(() => answers.length).toBe(2)
  expect(news?.entries.value).toEqual(['旧'])
  answers[1]?.([])
  await expect.poll(() => news?.isEmpty.value).toBe(true)
  // The late entry was stored under neither language.
  expect(storage.all()).toEqual({ news_zh_CN: '["旧"]', news_en_US: '[]' })
  screen.unmount()
})
