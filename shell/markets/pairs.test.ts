import type { Ticker } from '@common/records/markets'
import { expect, test } from 'vitest'
import { byFigure, nextSort, type Sort } from './pairs'

const ticker = (symbol: string, more: Partial<Ticker> = {}) => ({ symbol, chg: 0, ...more }) as Ticker
const pairs = ['BTC/USDT', 'ETH/USDT', 'ADA/USDT', '1INCH/USDT']

test.each([
  ['highest' as const, [false, true, undefined, false]],
  ['lowest' as const, [true, false, undefined, true]],
])('taps on a column that begins with the %s turn its order; another one starts afresh', (first, orders) => {
  let sort: Sort | undefined
  expect(orders.map(() => (sort = nextSort(sort, 'currentPrice', first))?.asc)).toEqual(orders)
  expect(nextSort(sort, 'RiseAndFall', first)).toEqual({ key: 'RiseAndFall', asc: orders[0] })
})

test.each([
  ['turnover', true, ['ETH/USDT', 'BTC/USDT', 'ADA/USDT', '1INCH/USDT']],
  ['turnover', false, ['ADA/USDT', '1INCH/USDT', 'BTC/USDT', 'ETH/USDT']],
  // To the hundredth of a percent that is shown, BTC, ETH and ADA are equal: they stay as they were.
  ['RiseAndFall', false, ['1INCH/USDT', 'BTC/USDT', 'ETH/USDT', 'ADA/USDT']],
] as const)('by %s, upwards %s, equal pairs keep their order', (key, asc, sorted) => {
  const tickers = [
    ticker('ADA/USDT', { turnover: 10, chg: 0.01004 }),
    ticker('BTC/USDT', { turnover: 9, chg: 0.01 }),
    ticker('1INCH/USDT', { turnover: 10, chg: 0.02 }),
    ticker('ETH/USDT', { turnover: -1, chg: 0.01001 }),
  ]
  expect(byFigure(pairs, tickers, { key, asc })).toEqual(sorted)
})
