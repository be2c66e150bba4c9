/*
 * Checks sorting by name and by favourites, and the choice of a zone's pairs.
 */
import type { Ticker } from '@common/records/markets'
import { expect, test } from 'vitest'
import { sortByFavourites, sortByName, pairsOfZone } from './sorting'

const ticker = (symbol: string, fields: Partial<Ticker> = {}) => ({ symbol, chg: 0, ...fields }) as Ticker
const pairs = ['BTC/USDT', 'ETH/USDT', 'ADA/USDT', '1INCH/USDT']

test('sorts names by the base coin', () => {
  expect(sortByName(pairs, true)).toEqual(['1INCH/USDT', 'ADA/USDT', 'BTC/USDT', 'ETH/USDT'])
  expect(sortByName(pairs, false)).toEqual(['ETH/USDT', 'BTC/USDT', 'ADA/USDT', '1INCH/USDT'])
})

test.each([
  [[], pairs],
  [
    ['ADA/USDT', 'GONE/USDT', 'BTC/USDT'],
    ['ADA/USDT', 'BTC/USDT', 'ETH/USDT', '1INCH/USDT'],
  ],
])('sorts favourites in the order %j, with all others last', (order, sorted) => {
  // With an empty order the pairs come back as they were. A favourite that the market lacks, such
  // as GONE/USDT, does not turn up in the result.
  expect(sortByFavourites(pairs, order)).toEqual(sorted)
})

test('a zone contains only the pairs that name exactly this zone', () => {
  const tickers = [
    ticker('A/USDT', { label: 'AI,Meme' }),
    ticker('B/USDT', { label: 'AI2' }),
    ticker('C/USDT'),
  ]
  // AI2 contains the text AI but is another zone, and a pair without a label is in none.
  expect(pairsOfZone(tickers, 'AI')).toEqual(['A/USDT'])
})
