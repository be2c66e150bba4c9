/*
 * Calculates studies from made-up candles and checks what the chart relies on: one line per plot,
 * one entry per candle, no infinite values, and newest values that hardly change when more history
 * loads. Flat candles without volume provoke divisions by zero, waves test the lookback, and a
 * steady rise gives figures that can be worked out by hand.
 */
import { expect, test } from 'vitest'
import { findStudy } from './studies'

const keys =
  'MA EMA BOLL MA7 MA25 MA99 SAR MACD RSI RVI RVGI Volume StochRSI OBV TRIX EMV DMI CCI ROC PPO PVT'.split(
    ' ',
  )

const candle = (timestamp: number, price: number, volume: number) => {
  return { timestamp, open: price, high: price, low: price, close: price, volume }
}

test.each(keys)('%s has a value or NaN for each candle, even without any trades', (key) => {
  const study = findStudy(key)
  for (const count of [0, 1, 30, 150]) {
    const candles = Array.from({ length: count }, (_, index) => candle(index, 0.1, 0))
    const lines = study?.calculate(candles) ?? []
    // A key that isn't found fails here too, as an empty list doesn't equal undefined.
    expect(lines.map((line) => line.length)).toEqual(study?.plots.map(() => count))
    expect(lines.flat().filter((value) => Math.abs(value) === Infinity)).toEqual([])
    // NaN is fine while a study has too few candles, but 150 must be enough for a newest value in
    // every line.
    if (count === 150) expect(lines.filter((line) => Number.isNaN(line.at(-1)))).toEqual([])
  }
})

/**
 * Sines rather than random numbers make each run the same. A candle opens where the one before it
 * closed.
 */
const market = Array.from({ length: 3000 }, (_, index) => {
  const price = (time: number) => 60_000 + 3000 * Math.sin(time / 70) + 500 * Math.sin(time ** 1.1)
  const [open, close] = [price(index), price(index + 1)]
  const [high, low] = [Math.max(open, close) + 20, Math.min(open, close) - 20]
  return { timestamp: index, open, high, low, close, volume: 3 + Math.cos(index ** 1.2) }
})

test.each(keys)('%s keeps its newest value when older candles load', (key) => {
  const study = findStudy(key)
  const first = market.slice(-300)
  // `first` is the same for both calls, so that totals start from the same origin and differ only
  // by the older candles.
  const today = (past: number) => study?.calculate(market.slice(-past), first).map((line) => line.at(-1) ?? 0)
  // At least 300 candles are used, or as many as the study's `lookback` asks for, such as 1000 for
  // EMA.
  const before = today(Math.max(first.length, study?.lookback ?? 0)) ?? []
  const after = today(3000) ?? []
  // To the last digit shown.
  for (const [index, value] of before.entries()) expect(after[index]).toBeCloseTo(value, 2)
})

// A constant price has no gains, losses or deviation, so the usual formulas would divide zero by
// zero. The middle of the range is expected instead.
test.each([
  ['RSI', [50, 50, 50]],
  ['StochRSI', [50, 50]],
  ['RVI', [50]],
  ['CCI', [0]],
])('%s is neutral while the price is constant', (key, expected) => {
  const candles = Array.from({ length: 60 }, (_, index) => candle(index, 0.1, 0))
  expect(
    findStudy(key)
      ?.calculate(candles)
      .map((line) => line.at(-1)),
  ).toEqual(expected)
})

test('returns the lines of a study in the order of their titles', () => {
  const candles = Array.from({ length: 100 }, (_, index) => candle(index, index, 10 * index))
  const last = (key: string) => {
    const study = findStudy(key)
    const lines = study?.calculate(candles) ?? []
    return Object.fromEntries(lines.map((line, index) => [study?.plots[index]?.title, line.at(-1)]))
  }
  // Closes run from 0 to 99: the last 7 are 93 to 99 with mean 96, the last 25 have mean 87, and
  // the last 99 have mean 50.
  expect(last('MA')).toEqual({ MA7: 96, MA25: 87, MA99: 50 })
  // Volumes are ten times the index, so the last five, 950 to 990, have mean 970.
  expect(last('Volume')).toEqual({ MA5: 970, MA10: 945, VOLUME: 990 })
})
