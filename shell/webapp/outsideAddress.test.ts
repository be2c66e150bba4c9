import { expect, test } from 'vitest'
import { isOwnSite, readAddress } from './outsideAddress'

const address = 'https://help.test/hc?a=1&b=100%25'
const encoded = encodeURIComponent(address)

test.each([
  [`url=${address}`, address],
  [`needHeader=1&title=Help&url=${address}`, address],
  [`url=${encoded}&title=Help`, address],
  [`needHeader=1&url=${encodeURIComponent(encoded)}&title=`, address],
  [`url=${encodeURIComponent('javascript:alert(1)')}`, ''],
  ['url=%E0%A4%A', ''],
  ['title=Help', ''],
  [`url=${location.origin}/hybrid/html/single.html?page=login`, ''],
  [`url=${location.origin.toUpperCase()}/`, ''],
])('reads %s as "%s"', (query, shown) => {
  expect(readAddress(query)).toBe(shown)
})

test.each([
  ['https://own.test', true],
  ['http://own.test', false],
  ['https://own.test.evil.test', false],
  ['https://x.own.test', false],
  ['null', false],
])('a page of %s is of an own site: %s', (origin, expected) => {
  expect(isOwnSite(origin, ['own.test'])).toBe(expected)
})
