import { expect, test } from 'vitest'
import { studyOf } from './studies'

/** As native pages name them. */
const keys =
  'MA EMA BOLL MA7 MA25 MA99 SAR MACD RSI RVI RVGI Volume StochRSI OBV TRIX EMV DMI CCI ROC PPO PVT'.split(
    ' ',
  )

const candle = (timestamp: number, price: number, volume: number) => {
  return { timestamp, open: price, high: price, low: price, close: price, volume }
}

test.each(keys)('%s has a figure or none for each candle, even of a coin that nobody trades', (key) => {
  const study = studyOf(key)
  for (const count of [0, 1, 30, 150]) {
    const candles = Array.from({ length: count }, (_, at) => candle(at, 0.1, 0))
    const lines = study?.calculate(candles) ?? []
    expect(lines.map((line) => line.length)).toEqual(study?.figures.map(() => count))
    expect(lines.flat().filter((figure) => Math.abs(figure) === Infinity)).toEqual([])
    if (count === 150) expect(lines.filter((line) => Number.isNaN(line.at(-1)))).toEqual([])
  }
})

/** A market that goes up and down, always in the same way. */
const market = Array.from({ length: 3000 }, (_, at) => {
  const price = (time: number) => 60_000 + 3000 * Math.sin(time / 70) + 500 * Math.sin(time ** 1.1)
  const [open, close] = [price(at), price(at + 1)]
  const [high, low] = [Math.max(open, close) + 20, Math.min(open, close) - 20]
  return { timestamp: at, open, high, low, close, volume: 3 + Math.cos(at ** 1.2) }
})

test.each(keys)('%s says of today what it has said before somebody scrolled back', (key) => {
  const study = studyOf(key)
  const first = market.slice(-300)
  const today = (past: number) => study?.calculate(market.slice(-past), first).map((line) => line.at(-1) ?? 0)
  const before = today(Math.max(first.length, study?.past ?? 0)) ?? []
  const after = today(3000) ?? []
  // To the last digit that is written of the largest figures.
  for (const [at, figure] of before.entries()) expect(after[at]).toBeCloseTo(figure, 2)
})

test.each([
  ['RSI', [50, 50, 50]],
  ['StochRSI', [50, 50]],
  ['RVI', [50]],
  ['CCI', [0]],
])('%s takes no side while the price rests', (key, expected) => {
  const candles = Array.from({ length: 60 }, (_, at) => candle(at, 0.1, 0))
  expect(
    studyOf(key)
      ?.calculate(candles)
      .map((line) => line.at(-1)),
  ).toEqual(expected)
})

test('each line of a study is the one that its title names', () => {
  const candles = Array.from({ length: 100 }, (_, at) => candle(at, at, 10 * at))
  const last = (key: string) => {
    const study = studyOf(key)
    const lines = study?.calculate(candles) ?? []
    return Object.fromEntries(lines.map((line, at) => [study?.figures[at]?.title, line.at(-1)]))
  }
  expect(last('MA')).toEqual({ MA7: 96, MA25: 87, MA99: 50 })
  expect(last('Volume')).toEqual({ MA5: 970, MA10: 945, VOLUME: 990 })
})
