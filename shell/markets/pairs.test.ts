/*
 * Checks the cycle of orders behind a column header, and sorting by the values of the tickers.
 */
import type { Ticker } from '@common/records/markets'
import { expect, test } from 'vitest'
import { sortByValue, nextSort, type Sort } from './pairs'

const ticker = (symbol: string, fields: Partial<Ticker> = {}) => ({ symbol, chg: 0, ...fields }) as Ticker
const pairs = ['BTC/USDT', 'ETH/USDT', 'ADA/USDT', '1INCH/USDT']

test.each([
  ['highest' as const, [false, true, undefined, false]],
  ['lowest' as const, [true, false, undefined, true]],
])(
  'cycles through the orders of a column that starts with the %s, and starts again for another column',
  (firstOrder, orders) => {
    let sort: Sort | undefined
    // Each entry of the expected list stands for one tap. The third tap gives no sort at all, so
    // its asc is undefined, and the fourth begins again.
    expect(orders.map(() => (sort = nextSort(sort, 'currentPrice', firstOrder))?.asc)).toEqual(orders)
    expect(nextSort(sort, 'RiseAndFall', firstOrder)).toEqual({ key: 'RiseAndFall', asc: orders[0] })
  },
)

test.each([
  ['turnover', true, ['ETH/USDT', 'BTC/USDT', 'ADA/USDT', '1INCH/USDT']],
  ['turnover', false, ['ADA/USDT', '1INCH/USDT', 'BTC/USDT', 'ETH/USDT']],
  // Rounded as displayed, BTC, ETH and ADA are equal and keep their order.
  ['RiseAndFall', false, ['1INCH/USDT', 'BTC/USDT', 'ETH/USDT', 'ADA/USDT']],
] as const)('sorts by %s, ascending: %s, and keeps the order of equal pairs', (key, asc, sorted) => {
  // The tickers come in another order than the pairs, which shows that ties follow the pairs. ADA
  // and 1INCH both have a turnover of 10, and ADA stays first whether the sort goes up or down.
  const tickers = [
    ticker('ADA/USDT', { turnover: 10, chg: 0.01004 }),
    ticker('BTC/USDT', { turnover: 9, chg: 0.01 }),
    ticker('1INCH/USDT', { turnover: 10, chg: 0.02 }),
    ticker('ETH/USDT', { turnover: -1, chg: 0.01001 }),
  ]
  expect(sortByValue(pairs, tickers, { key, asc })).toEqual(sorted)
})
