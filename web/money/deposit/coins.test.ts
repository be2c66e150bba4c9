/*
 * Pins down the order of search results, the grouping by letter with its scroll offset, and the
 * length and order of the history.
 */
import { expect, test } from 'vitest'
import { type Coin, letterOffsetPx, findCoins, groupByLetter, addToHistory } from './coins'

const coins = [
  ['1INCH', '1inch'],
  ['AIXBT', 'Aixbt'],
  ['BTC', 'Bitcoin', '比特币'],
  ['bZx', 'bZx Protocol'],
  ['WBTC', 'Wrapped Bitcoin'],
].map(([unit, name, nameCn]) => ({ unit, name, nameCn }) as Coin)

// With "bt", BTC leads because it begins with b; AIXBT and WBTC only contain the letters and keep
// their order.
test.each([
  ['bt', ['BTC', 'AIXBT', 'WBTC']],
  ['Protocol', ['bZx']],
  ['比特', ['BTC']],
  ['', ['1INCH', 'AIXBT', 'BTC', 'bZx', 'WBTC']],
])('"%s" finds %s', (words, found) => {
  expect(findCoins(coins, words).map(({ unit }) => unit)).toEqual(found)
})

test('groups coins by their first letter, and scrolls to a letter', () => {
  const rows = groupByLetter(coins)
  expect(rows.map(({ letter, coin }) => letter ?? coin?.unit)).toEqual([
    '1',
    '1INCH',
    'A',
    'AIXBT',
    'B',
    'BTC',
    'bZx',
    'W',
    'WBTC',
  ])
  // Above B lie 1, 1INCH, A and AIXBT: two letter rows and two coin rows, 184 px.
  expect(letterOffsetPx('B', rows)).toBe(2 * (32 + 60))
})

test('remembers the last eight coins, each once', () => {
  const full = [...'abcdefgh']
  expect(addToHistory(full, 'x').join('')).toBe('xabcdefg')
  expect(addToHistory(full, 'c').join('')).toBe('cabdefgh')
})
