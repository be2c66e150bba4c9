import { expect, test } from 'vitest'
import { isOwnSite, readAddress } from './outsideAddress'

const address = 'https://help.test/hc?a=1&b=100%25'
const once = encodeURIComponent(address)

test.each([
  [`url=${address}`, address],
  [`needHeader=1&title=Help&url=${address}`, address],
  [`url=${once}&title=Help`, address],
  [`needHeader=1&url=${encodeURIComponent(once)}&title=`, address],
  [`url=${encodeURIComponent('javascript:alert(1)')}`, ''],
  ['url=%E0%A4%A', ''],
  ['title=Help', ''],
  [`url=${location.origin}/hybrid/html/single.html?page=login`, ''],
  [`url=${location.origin.toUpperCase()}/`, ''],
])('%s shows %s', (query, shown) => {
  expect(readAddress(query)).toBe(shown)
})

test.each([
  ['https://own.test', true],
  ['http://own.test', false],
  ['https://own.test.evil.test', false],
  ['https://x.own.test', false],
  ['null', false],
])('may a page of %s hand over a session? %s', (origin, may) => {
  expect(isOwnSite(origin, ['own.test'])).toBe(may)
})
