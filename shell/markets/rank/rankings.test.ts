/*
 * Checks how a response becomes the rows of a ranking: the limit of 20, the value to sort by, the
 * start times of new coins and the sort direction.
 */
import type { RankItem } from '@common/records/markets'
import { expect, test } from 'vitest'
import { sortRows, createRankRows } from './rankings'

/**
 * Volume 10 times price 2 gives 20, which differs from the sort value 7, so a test can tell which
 * of them was used.
 */
const item = (symbol: string, fields: Partial<RankItem> = {}): RankItem => ({
  symbol,
  currentPrice: 2,
  chg: 0,
  priceScale: 2,
  volume: 10,
  sort: 7,
  ...fields,
})

test("limits a ranking to 20 places in the exchange's order", () => {
  const items = Array.from({ length: 25 }, (_, index) => item(`C${index}/USDT`))
  expect(createRankRows('HOT', items).map(({ symbol }) => symbol)).toEqual(
    items.slice(0, 20).map(({ symbol }) => symbol),
  )
})

test('calculates turnover as volume times price', () => {
  expect(createRankRows('VOLUME', [item('BTC/USDT')])[0]?.sort).toBe(20)
  expect(createRankRows('MARKET_VALUE', [item('BTC')])[0]?.sort).toBe(7)
})

// ABC starts at 1001, 1 ms after the exchange's 1000. On the phone's clock, which reads 5000, that
// is 5000 + 1001 - 1000 = 5001. OLD started at 999 and counts as trading, as does XYZ, which is
// not in the list.
test.each([
  ['about to start', 'ABC', { hasFinish: false, time: 5001 }],
  ['named as a pair', 'ABC/USDT', { hasFinish: false, time: 5001 }],
  ["started by the exchange's clock", 'OLD', { hasFinish: true }],
  ['not announced', 'XYZ', { hasFinish: true }],
])('detects whether a new coin is trading: %s', (_, symbol, expected) => {
  const newCoinList = [
    { unit: 'OLD', name: 'Old', onlineTime: 999 },
    { unit: 'ABC', name: 'Abc', onlineTime: 1001 },
  ]
  // The phone's clock is 4 seconds ahead.
  const [row] = createRankRows('NEW_COIN', [item(symbol)], { currentTime: 1000, newCoinList }, 5000)
  expect(row).toMatchObject(expected)
})

// Without a direction the rows keep the order of the response. The ranking must not be VOLUME
// here, since that would replace the given sort values.
test.each([
  [undefined, 'CAB'],
  [true, 'ABC'],
  [false, 'CBA'],
])("sorts by the ranking's value, ascending: %s", (asc, order) => {
  const rows = createRankRows('MARKET_VALUE', [
    item('C', { sort: 3 }),
    item('A', { sort: 1 }),
    item('B', { sort: 2 }),
  ])
  expect(
    sortRows(rows, asc)
      .map(({ symbol }) => symbol)
      .join(''),
  ).toBe(order)
})
