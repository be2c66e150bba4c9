/*
 * Checks the orders and the zone filter of the quotes on small lists.
 */
import type { Ticker } from '@common/records/markets'
import { expect, test } from 'vitest'
import { byFavourites, byName, ofZone } from './order'

const ticker = (symbol: string, more: Partial<Ticker> = {}) => ({ symbol, chg: 0, ...more }) as Ticker
const pairs = ['BTC/USDT', 'ETH/USDT', 'ADA/USDT', '1INCH/USDT']

test('names sort by the base coin', () => {
  // Digits come before capitals in the comparison, so 1INCH leads.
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
  // GONE/USDT takes a place in the order but adds no pair. ETH and 1INCH share the place after the
  // last one and keep their market order.
  expect(byFavourites(pairs, order)).toEqual(sorted)
})

test('a zone holds the pairs that name it, and not those of a zone with a longer name', () => {
  const tickers = [
    ticker('A/USDT', { label: 'AI,Meme' }),
    ticker('B/USDT', { label: 'AI2' }),
    ticker('C/USDT'),
  ]
  expect(ofZone(tickers, 'AI')).toEqual(['A/USDT'])
})
