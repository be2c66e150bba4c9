/*
 * Pins down how the quotes list is sorted, filtered by zone and given its percentages. The sorting
 * functions take the pairs in their present order and return them rearranged, so the order of
 * `pairs` decides between equals.
 */
import type { Thumb } from '@common/records/markets'
import { expect, test } from 'vitest'
import { byFavourites, byFigure, byName, changeOf, nextSort, ofZone, type Sort } from './order'

const ticker = (symbol: string, more: Partial<Thumb> = {}) => ({ symbol, chg: 0, ...more }) as Thumb
const pairs = ['BTC/USDT', 'ETH/USDT', 'ADA/USDT', '1INCH/USDT']

test('taps on a column sort upwards, downwards and not at all; another column starts upwards', () => {
  const taps = ['symbol', 'symbol', 'symbol', 'turnover', 'currentPrice', 'currentPrice'] as const
  const seen: string[] = []
  // Undefined means unsorted, which is both the start and the state after the third tap on a
  // column.
  let sort: Sort | undefined
  for (const key of taps) {
    sort = nextSort(sort, key)
    seen.push(sort ? `${sort.key} ${sort.asc ? 'up' : 'down'}` : '-')
  }
  expect(seen).toEqual([
    'symbol up',
    'symbol down',
    '-',
    'turnover up',
    'currentPrice up',
    'currentPrice down',
  ])
})

test.each([
  ['turnover', true, ['ETH/USDT', 'BTC/USDT', 'ADA/USDT', '1INCH/USDT']],
  ['turnover', false, ['ADA/USDT', '1INCH/USDT', 'BTC/USDT', 'ETH/USDT']],
  // To the hundredth of a percent that is shown, BTC, ETH and ADA are equal: they stay as they were.
  ['RiseAndFall', false, ['1INCH/USDT', 'BTC/USDT', 'ETH/USDT', 'ADA/USDT']],
] as const)('by %s, upwards %s, equal pairs keep their order', (key, asc, sorted) => {
  // Listed in another order than `pairs`, so that ties show which order counts. ADA and 1INCH both
  // have a turnover of 10, and ADA comes first in either direction: downwards is not simply
  // upwards reversed.
  const tickers = [
    ticker('ADA/USDT', { turnover: 10, chg: 0.01004 }),
    ticker('BTC/USDT', { turnover: 9, chg: 0.01 }),
    ticker('1INCH/USDT', { turnover: 10, chg: 0.02 }),
    ticker('ETH/USDT', { turnover: -1, chg: 0.01001 }),
  ]
  expect(byFigure(pairs, tickers, { key, asc })).toEqual(sorted)
})

test('names sort by the base coin', () => {
  expect(byName(pairs, true)).toEqual(['1INCH/USDT', 'ADA/USDT', 'BTC/USDT', 'ETH/USDT'])
  expect(byName(pairs, false)).toEqual(['ETH/USDT', 'BTC/USDT', 'ADA/USDT', '1INCH/USDT'])
})

test.each([
  [[], pairs],
  [
    ['ADA/USDT', 'GONE/USDT', 'BTC/USDT'],
    ['ADA/USDT', 'BTC/USDT', 'ETH/USDT', '1INCH/USDT'],
  ],
])('favourites in the order %j; those that it does not know come last', (order, sorted) => {
  // GONE is dropped because it isn't among the pairs. ETH and 1INCH are missing from the order and
  // follow as they stand in `pairs`.
  expect(byFavourites(pairs, order)).toEqual(sorted)
})

test('a zone holds the pairs that name it, and not those of a zone with a longer name', () => {
  const tickers = [
    ticker('A/USDT', { label: 'AI,Meme' }),
    ticker('B/USDT', { label: 'AI2' }),
    ticker('C/USDT'),
  ]
  // A plain text search for AI would also find AI2. The pair without a label must not fail.
  expect(ofZone(tickers, 'AI')).toEqual(['A/USDT'])
})

test.each([
  [0.021, 2.1],
  [-0.005, -0.5],
  [0.012345, 1.23],
  [-0.00001, 0],
])('a change of %d is shown as %d percent', (chg, percent) => {
  // Rounding -0.001 percent gives -0, which `toBe` tells apart from 0. Adding 0 removes the sign.
  expect(changeOf(ticker('', { chg })) + 0).toBe(percent)
})
