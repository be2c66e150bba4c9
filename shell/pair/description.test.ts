/*
 * Checks which text of a coin's description a user gets. Upper and lower case don't matter;
 * without a match, `zh_TW` falls back to `zh_CN` and other languages to `en_US`. Text that isn't a
 * JSON array, such as '2009', is shown unchanged.
 */
import { expect, test } from 'vitest'
import { parseDescription } from './description'

const descriptionsIn = (...locales: string[]) =>
  JSON.stringify(locales.map((locale) => ({ locale, description: locale, fullName: 'Coin' })))

test.each([
  [descriptionsIn('en_US', 'zh_CN', 'ko_KR'), 'ko_kr', 'ko_KR'],
  [descriptionsIn('en_US', 'zh_CN'), 'zh_TW', 'zh_CN'],
  [descriptionsIn('en_US', 'zh_CN'), 'ko_KR', 'en_US'],
  [descriptionsIn('zh_CN'), 'ko_KR', undefined],
  ['<p>A coin</p>', 'ko_KR', '<p>A coin</p>'],
  ['2009', 'ko_KR', '2009'],
  [undefined, 'ko_KR', undefined],
])('from %s, a user with %s reads %s', (detailText, langCode, description) => {
  expect(parseDescription({ detailText, name: 'Coin' }, langCode).description).toBe(description)
})
