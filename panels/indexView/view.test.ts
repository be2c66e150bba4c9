/*
 * Checks how a view places candles in an area 300 pixels wide while it is moved, zoomed or
 * extended. Views are passed from one function to the next, and the tests compare positions before
 * and after.
 */
import { expect, test } from 'vitest'
import { candleAt, initialView, addCandles, moveView, candleX, visibleCandles, zoomView } from './view'

const area = { width: 300, candleCount: 1000 }
/**
 * Far enough back that the newest candles are out of sight.
 */
const back = moveView(initialView, 1000, area)

test('begins with the newest candles and some space after them', () => {
  expect(visibleCandles(initialView, area)).toEqual([960, 1000])
  expect(candleX(999, initialView, area)).toBe(272.5)
})

test.each([
  ['back', 1e6, [0, 2]],
  ['forward', -1e6, [998, 1000]],
])('keeps two candles visible after a long swipe %s', (_, distance, shown) => {
  expect(visibleCandles(moveView(initialView, distance, area), area)).toEqual(shown)
})

test('keeps the candle between the fingers in place while zooming', () => {
  const near = zoomView(back, 2, 100, area)
  expect(near.step).toBe(14)
  // The candle under pixel 100 must stay the same, although the step is now 14.
  expect(candleAt(100, near, area)).toBe(candleAt(100, back, area))
  expect(zoomView(near, 1e6, 100, area).step).toBe(50)
})

test('shifts the view for a new candle only if the newest ones are visible', () => {
  const next = { ...area, candleCount: 1001 }
  // The view stays with the newest candles, so the older one moves left by one step of 7 pixels.
  expect(candleX(999, addCandles(initialView, 1), next)).toBe(candleX(999, initialView, area) - 7)
  expect(candleX(500, addCandles(back, 1), next)).toBe(candleX(500, back, area))
})

test('returns the nearest candle for a position beside them', () => {
  // Pixel 299 is in the space after the newest candle, whose middle is at 272.5.
  expect(candleAt(299, initialView, area)).toBe(999)
  expect(candleAt(0, moveView(initialView, 1e6, area), area)).toBe(0)
})
