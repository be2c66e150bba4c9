/*
 * Checks that the filter ignores case but takes spaces literally, and that codes are compared as
 * texts.
 */
import { expect, test } from 'vitest'
import { isSameCode, filterChoices } from './choices'

const coins = ['BTC', 'USDT', 'WBTC', 'Pi Coin'].map((name, code) => ({ code, name }))

test.each([
  ['', ['BTC', 'USDT', 'WBTC', 'Pi Coin']],
  ['bt', ['BTC', 'WBTC']],
  [' ', ['Pi Coin']],
  [' bt', []],
])('finds the names that contain "%s"', (text, names) => {
  expect(filterChoices(coins, text).map(({ name }) => name)).toEqual(names)
})

test('compares codes by value; missing codes are never the same', () => {
  expect(isSameCode(2, '2')).toBe(true)
  // With `==`, 0 and an empty text would be equal; as texts they differ.
  expect(isSameCode(0, '')).toBe(false)
  expect(isSameCode(undefined, undefined)).toBe(false)
})
