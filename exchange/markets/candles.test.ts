// @vitest-environment node
import { markets } from '@common/backend/markets'
import type { CandleRow } from '@common/records/markets'
import { expect, test } from 'vitest'
import { periods } from './candles'
import { marketsForTests } from './testing'

const minute = 60_000
const day = 1_440 * minute

/**
 * Each call creates a new exchange, so a test that advances its clock doesn't affect the others.
 */
function open() {
  const exchange = marketsForTests()
  const candles = (symbol: string, resolution: string, from: number, to = exchange.clock.now()) =>
    exchange.ask(markets.spotHistory, { symbol, resolution, from: String(from), to: String(to) })
  return { ...exchange, candles }
}

/** Sums whole lots, because floating-point volumes aren't exact. */
const inOne = (rows: CandleRow[], lots: number): number[] => [
  rows[0]?.[1] ?? 0,
  Math.max(...rows.map((row) => row[2])),
  Math.min(...rows.map((row) => row[3])),
  rows.at(-1)?.[4] ?? 0,
  rows.reduce((sum, row) => sum + Math.round(row[5] * lots), 0) / lots,
]

test.each([
  ['BTC/USDT', 1e5],
  ['DOGE/USDT', 1],
  ['ELON/USDT', 1],
])('builds every candle of %s from its minutes', (pair, lots) => {
  const { candles, clock } = open()
  // Skips the first period, the minute, because the others are compared with it.
  for (const { resolution } of periods.slice(1)) {
    // Going back two of the longest candles guarantees a finished one before the running one.
    const longest = { '1W': 7 * day, '1M': 31 * day }[resolution] ?? day
    const [before, running] = candles(pair, resolution, clock.now() - 2 * longest).slice(-2)
    if (!before || !running) throw new Error(`${resolution} has no candles`)
    // One response doesn't hold a month of minutes.
    const minutes: CandleRow[] = []
    // Pages backwards: each request ends a millisecond before the oldest minute so far, and
    // unshift keeps the minutes in ascending order.
    for (let to = clock.now(); to >= before[0]; to = (minutes[0]?.[0] ?? 0) - 1)
      minutes.unshift(...candles(pair, '1', before[0], to))
    // The end is exclusive, so the minute at which the running candle begins counts for that
    // candle alone.
    const of = (from: number, to: number) =>
      inOne(
        minutes.filter(([time]) => time >= from && time < to),
        lots,
      )
    expect(of(before[0], running[0]), resolution).toEqual(before.slice(1))
    // The running candle has no end yet, so every minute since its begin belongs to it.
    expect(of(running[0], Infinity), resolution).toEqual(running.slice(1))
  }
})

test('returns the same past for every request', () => {
  const { candles, clock } = open()
  const from = clock.now() - 700 * day
  const hours = candles('ETH/USDT', '60', from, from + 30 * day)
  // Other requests and a later clock must not change the past.
  candles('ETH/USDT', '1', clock.now() - day)
  clock.advance(day)
  expect(candles('ETH/USDT', '60', from, from + 30 * day)).toEqual(hours)
  // Ten days are 240 hours and eleven are 264, so a narrower request must return the same 24
  // candles.
  expect(candles('ETH/USDT', '60', from + 10 * day, from + 11 * day)).toEqual(hours.slice(240, 264))
  // A new exchange returns the same candles too, so they can't depend on what was requested
  // before.
  expect(open().candles('ETH/USDT', '60', from, from + 30 * day)).toEqual(hours)
})

test('starts candles at midnight in UTC+8, weeks on Monday and months on the first', () => {
  const { candles, clock } = open()
  const begin = (resolution: string) => {
    const [time] = candles('BTC/USDT', resolution, 0).at(-1) ?? [0]
    // Shifted by eight hours, the UTC output of toISOString reads as the time in UTC+8.
    return new Date(time + 8 * 60 * minute).toISOString().slice(0, 16)
  }
  // The clock stands at a Friday, 1 January, so the week began in the old year while day and month
  // began that day.
  expect(['4H', '1D', '1W', '1M'].map(begin)).toEqual([
    '2027-01-01T16:00',
    '2027-01-01T00:00',
    '2026-12-28T00:00',
    '2027-01-01T00:00',
  ])
  // 40 days after 1 January is 10 February.
  clock.advance(40 * day)
  expect(begin('1M')).toBe('2027-02-01T00:00')
})

test('returns no candles before the first trade', () => {
  const { candles } = open()
  const days = candles('BTC/USDT', '1D', 0)
  expect(days.length).toBeGreaterThan(2 * 365)
  expect(candles('BTC/USDT', '1D', 0, (days[0]?.[0] ?? 0) - 1)).toEqual([])
})
