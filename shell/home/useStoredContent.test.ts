/*
 * Drives useStoredContent with requests that the test resolves by hand, to cover stored entries, a
 * language change during a request and an empty result.
 */
import { showPageWith } from '@kit/screen/testing'
import { expect, test } from 'vitest'
import { useI18nStore } from '../session/i18n'
import { testShell } from '../testing'
import { useStoredContent } from './useStoredContent'

test('shows stored news at once and drops late news in another language', async () => {
  const { storage } = testShell({ stored: { news_zh_CN: '["旧"]' } })
  const resolvers: ((news?: string[]) => void)[] = []
  let news: ReturnType<typeof useStoredContent<string>> | undefined
  const screen = showPageWith(() => {
    news = useStoredContent(
      'news',
      () => 0,
      () => new Promise((resolve) => resolvers.push(resolve)),
    )
  })
  await expect.poll(() => news?.entries.value).toEqual(['旧'])

  await useI18nStore().setLangCode('en_US')
  // This result belongs to the former key, so it is dropped, and the old entries stay until the
  // second request resolves.
  resolvers[0]?.(['新'])
  await expect.poll(() => resolvers.length).toBe(2)
  expect(news?.entries.value).toEqual(['旧'])
  resolvers[1]?.([])
  // An empty list is a valid result: it replaces the old entries and is stored.
  await expect.poll(() => news?.isEmpty.value).toBe(true)
  expect(storage.all()).toEqual({ news_zh_CN: '["旧"]', news_en_US: '[]' })
  screen.unmount()
})
