import { expect, test } from 'vitest'
import { isSameCode, matching } from './choices'

const coins = ['BTC', 'USDT', 'WBTC', 'Pi Coin'].map((name, code) => ({ code, name }))

test.each([
  ['', ['BTC', 'USDT', 'WBTC', 'Pi Coin']],
  ['bt', ['BTC', 'WBTC']],
  [' ', ['Pi Coin']],
  [' bt', []],
])('searching for "%s"', (text, found) => {
  expect(matching(coins, text).map(({ name }) => name)).toEqual(found)
})

test('codes are compared by value, and nothing is like nothing', () => {
  expect(isSameCode(2, '2')).toBe(true)
  expect(isSameCode(0, '')).toBe(false)
  expect(isSameCode(undefined, undefined)).toBe(false)
})
