/*
 * Checks which `lang` header the platform client sends for each stored language, and that a stored
 * token stays out of its requests.
 */
import { articles } from '@common/backend/articles'
import { expect, test } from 'vitest'
import { testPage } from '../testing'
import { callPlatform } from './platform'

// "ko_KR" becomes "en_US" by the table, "vi_VN" isn't listed and passes unchanged, and an empty
// language sends no header at all.
test.each([
  ['ko_KR', 'en_US'],
  ['kor', 'ko_KR'],
  ['jp', 'ja_JP'],
  ['vi_VN', 'vi_VN'],
  ['', null],
])('requests articles for "%s" in "%s", without a session', async (language, lang) => {
  const requests = testPage(() => ({ body: { code: 200, data: { articles: [{ title: 'A' }], count: 1 } } }))
  localStorage.setItem('quon_lang_code', language)
  localStorage.setItem('quon_token', 'T')
  const response = await callPlatform(articles.announcements, { pageSize: 20 })
  expect(response.data?.articles).toHaveLength(1)
  const [request] = requests
  expect(request?.url).toBe('https://platform.test/notice/list?pageNo=1&pageSize=20')
  expect([request?.headers.get('lang'), request?.headers.get('x-auth-token')]).toEqual([lang, null])
})
