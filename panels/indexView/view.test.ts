import { expect, test } from 'vitest'
import { candleAt, firstView, grown, moved, placeOf, shownCandles, zoomed } from './view'

const room = { width: 300, count: 1000 }
const back = moved(firstView, 1000, room)

test('a chart begins with the newest candles, and some room behind them', () => {
  expect(shownCandles(firstView, room)).toEqual([960, 1000])
  expect(placeOf(999, firstView, room)).toBe(272.5)
})

test.each([
  ['back', 1e6, [0, 2]],
  ['forward', -1e6, [998, 1000]],
])('two candles stay when a finger throws the others %s', (_, by, shown) => {
  expect(shownCandles(moved(firstView, by, room), room)).toEqual(shown)
})

test('the candle between two fingers stays there while they part', () => {
  const near = zoomed(back, 2, 100, room)
  expect(near.step).toBe(14)
  expect(candleAt(100, near, room)).toBe(candleAt(100, back, room))
  expect(zoomed(near, 1e6, 100, room).step).toBe(50)
})

test('a new candle pushes those that were the newest, and nobody who looks at the past', () => {
  const next = { ...room, count: 1001 }
  expect(placeOf(999, grown(firstView, 1), next)).toBe(placeOf(999, firstView, room) - 7)
  expect(placeOf(500, grown(back, 1), next)).toBe(placeOf(500, back, room))
})

test('a place beside the candles means the nearest one', () => {
  expect(candleAt(299, firstView, room)).toBe(999)
  expect(candleAt(0, moved(firstView, 1e6, room), room)).toBe(0)
})
