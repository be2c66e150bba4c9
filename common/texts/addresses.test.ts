/*
 * Covers which addresses count as outside ones, how values are written into a query, and how they
 * are read back from the page's own address.
 */
import { expect, test } from 'vitest'
import { getQueryString, isOutsideAddress, withQuery } from './addresses'

test.each([
  ['https://help.example/a?b=1', true],
  ['HTTP://help.example', true],
  ['javascript:alert(1)//https://help.example', false],
  [' https://help.example', false],
  ['https:help.example', false],
  ['intent://scan/#Intent;end', false],
  ['/pages/exchange/login', false],
  ['https://', false],
  [undefined, false],
])('returns whether %s opens outside the app: %s', (address, expected) => {
  expect(isOutsideAddress(address)).toBe(expected)
})

test('encodes values and leaves out missing ones', () => {
  // The path already has a query, so the values follow an "&". Only null and undefined are left
  // out, so 0 stays.
  const path = withQuery('/pages/web?page=c2c', {
    url: 'https://a.example/?x=1&y=2#z',
    coin: 'BTC/USDT',
    no: 0,
    gone: null,
  })
  const query = new URLSearchParams(path.split('?')[1])
  expect(Object.fromEntries(query)).toEqual({
    page: 'c2c',
    url: 'https://a.example/?x=1&y=2#z',
    coin: 'BTC/USDT',
    no: '0',
  })
  expect(withQuery('/pages/web', {})).toBe('/pages/web')
})

test('reads values from the address of the page', () => {
  // Holds two queries, one before the "#" and one within the fragment. "%u4E2D" isn't valid URI
  // encoding, so `old` takes the fallback that decodes character codes.
  history.replaceState(null, '', '?Coin=BTC%2FUSDT&old=%u4E2D%E9&empty=#/bind?page=a=b')
  expect(getQueryString('coin')).toBe('BTC/USDT')
  expect(getQueryString('old')).toBe('中é')
  expect(getQueryString('empty')).toBe('')
  // `page` occurs only in the fragment, so the default mode doesn't find it.
  expect(getQueryString('page')).toBeNull()
  expect(getQueryString('page', 'hash')).toBe('a=b')
})
