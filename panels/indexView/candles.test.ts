/*
 * Checks how history rows and live messages become candles, and how updates are merged into a
 * sorted list. The parsers run with the real interval table, so these cases also pin down its time
 * shifts and the names it accepts in live messages.
 */
import { expect, test } from 'vitest'
import { parseCandles, parseLiveCandle, mergeCandles, type Candle, type MarketType } from './candles'
import { findInterval } from './intervals'

const hours = 3_600_000

// A row at hour 24 has to come out at hour 32 for a day, a week and a month, but stays at hour 24
// for the shorter intervals.
test.each([
  ['60', 0],
  ['4H', 0],
  ['1D', 8],
  ['1W', 8],
  ['1M', 8],
])('shifts a candle of %s by %i hours', (name, shiftHours) => {
  const [candle] = parseCandles([[24 * hours, 1, 4, 0.5, 2, 10]], findInterval(name)) ?? []
  expect(candle).toEqual({
    timestamp: (24 + shiftHours) * hours,
    open: 1,
    high: 4,
    low: 0.5,
    close: 2,
    volume: 10,
  })
})

test('parses candles whose numbers are strings', () => {
  const row = [24 * hours, 1, 4, 0.5, 2, 10]
  expect(parseCandles([row.map(String)], findInterval('1D'))).toEqual(parseCandles([row], findInterval('1D')))
})

// Callers can tell the two apart: an empty list counts as a successful load, while undefined means
// a failure that is worth a retry.
test.each([
  ['no candles from a response without a list', null, []],
  ['nothing from an error code', { code: 500, msg: 'busy' }, undefined],
])('returns %s', (_, response, candles) => {
  expect(parseCandles(response, findInterval('1'))).toEqual(candles)
})

const prices = { openPrice: 1, highestPrice: 4, lowestPrice: 0.5, closePrice: 2 }
const contract = (period: string) => ({ period, time: 1_700_000_000_000, ...prices, amount: 10 })
/**
 * A spot message holds several candles keyed by period. The extra 5min entry has another time and
 * volume, so picking the wrong entry would fail the comparison.
 */
const spot = (period: string, time: number | string = 1_700_000_000_000) => ({
  '5min': { time: 1, ...prices, volume: 7 },
  [period]: { time, ...prices, volume: 10 },
})

// The same spot interval may arrive under two names, 60min or 1hour, and its time as a number or
// as ISO text.
test.each<[interval: string, market: MarketType, message: object]>([
  ['15', 'contract', contract('15min')],
  ['60', 'contract', contract('1hour')],
  ['60', 'spot', spot('60min')],
  ['4H', 'contract', contract('4hour')],
  ['4H', 'spot', spot('240min')],
  ['60', 'spot', spot('1hour', new Date(1_700_000_000_000).toISOString())],
])('parses a live candle of %s on the %s market: %j', (interval, market, message) => {
  const series = { pair: 'BTC/USDT', market, interval: findInterval(interval) }
  expect(parseLiveCandle(JSON.stringify(message), series)).toEqual({
    timestamp: 1_700_000_000_000,
    open: 1,
    high: 4,
    low: 0.5,
    close: 2,
    volume: 10,
  })
})

// None of these holds a 15-minute candle, and the last two hold no record at all. They must give
// undefined and not throw.
test.each<[market: MarketType, message: string]>([
  ['contract', JSON.stringify(contract('1min'))],
  ['spot', JSON.stringify(spot('1min'))],
  ['spot', 'null'],
  ['contract', '<html>'],
])('ignores a %s message without the chosen candle: %s', (market, message) => {
  expect(parseLiveCandle(message, { pair: 'BTC/USDT', market, interval: findInterval('15') })).toBeUndefined()
})

test('sorts candles that arrive late between the others', () => {
  const candlesAt = (...times: number[]) => times.map((timestamp) => ({ timestamp }) as Candle)
  // Time 2 is in both lists but comes out once, and 5 moves behind the late 3 and 4.
  expect(mergeCandles(candlesAt(1, 2, 5), candlesAt(2, 3, 4))).toEqual(candlesAt(1, 2, 3, 4, 5))
})
