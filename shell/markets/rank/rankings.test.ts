import type { RankItem } from '@common/records/markets'
import { expect, test } from 'vitest'
import { inOrder, rankRows } from './rankings'

const item = (symbol: string, more: Partial<RankItem> = {}): RankItem => ({
  symbol,
  currentPrice: 2,
  chg: 0,
  priceScale: 2,
  volume: 10,
  sort: 7,
  ...more,
})

test('a ranking has at most 20 places, in the order of the exchange', () => {
  const items = Array.from({ length: 25 }, (_, place) => item(`C${place}/USDT`))
  expect(rankRows('HOT', items).map(({ symbol }) => symbol)).toEqual(
    items.slice(0, 20).map(({ symbol }) => symbol),
  )
})

test('turnovers are volume times price, whatever the exchange sorts by', () => {
  expect(rankRows('VOLUME', [item('BTC/USDT')])[0]?.sort).toBe(20)
  expect(rankRows('MARKET_VALUE', [item('BTC')])[0]?.sort).toBe(7)
})

test.each([
  ['still to come', 'ABC', { hasFinish: false, time: 5001 }],
  ['named as a pair', 'ABC/USDT', { hasFinish: false, time: 5001 }],
  ['begun by the clock of the exchange', 'OLD', { hasFinish: true }],
  ['not announced', 'XYZ', { hasFinish: true }],
])('a new coin whose trading is %s', (_, symbol, expected) => {
  const newCoinList = [
    { unit: 'OLD', name: 'Old', onlineTime: 999 },
    { unit: 'ABC', name: 'Abc', onlineTime: 1001 },
  ]
  // The phone's clock is 4 seconds ahead.
  const [row] = rankRows('NEW_COIN', [item(symbol)], { currentTime: 1000, newCoinList }, 5000)
  expect(row).toMatchObject(expected)
})

test.each([
  [undefined, 'CAB'],
  [true, 'ABC'],
  [false, 'CBA'],
])('sorted by the figure that the ranking counts: %s', (asc, order) => {
  const rows = rankRows('MARKET_VALUE', [
    item('C', { sort: 3 }),
    item('A', { sort: 1 }),
    item('B', { sort: 2 }),
  ])
  expect(
    inOrder(rows, asc)
      .map(({ symbol }) => symbol)
      .join(''),
  ).toBe(order)
})
