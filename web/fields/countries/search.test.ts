import { expect, test } from 'vitest'
import { findCountries, nameCountries, nonAccentVietnamese } from './search'
import { countries } from './testing'

test.each([
  ['en_US', 'turkiye', ['TR']],
  ['vi_VN', 'viet nam', ['VN']],
  ['vi_VN', 'Tho Nhi Ky', ['TR']],
  ['ko_KR', '미국', ['US']],
  ['zh_CN', '美', ['US', 'AS']],
  ['en_US', '+1', ['US', 'AS']],
  ['en_US', '0090', ['TR']],
  ['en_US', 'us', ['US']],
  ['en_US', 'nowhere', []],
])('in %s, "%s" finds %j', (langCode, words, codes) => {
  const found = findCountries(nameCountries(langCode, countries), words)
  expect(found.map(({ country: { twoCode } }) => twoCode)).toEqual(codes)
})

test('ignores accents', () => {
  expect(nonAccentVietnamese('Đường Nguyễn')).toBe('duong nguyen')
})
