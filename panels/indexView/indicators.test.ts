/*
 * Checks the studies against short series whose results can be worked out by hand. `candles` and
 * `shapes` build the input, and `rounded` makes lines comparable by writing NaN as a dash, so that
 * the place of a study's first figure is tested along with its value. One table holds single
 * lines, the other studies that return several, and separate tests cover exactness, starting
 * values and scaling.
 */
import { expect, test } from 'vitest'
import {
  onBalanceVolume,
  bollingerBands,
  commodityChannelIndex,
  macd,
  directionalMovement,
  easeOfMovement,
  exponentialMean,
  mean,
  priceOscillator,
  rateOfChange,
  relativeVigourIndex,
  relativeVolatilityIndex,
  trix,
  stochasticRsi,
  parabolicSar,
  relativeStrength,
  priceVolumeTrend,
  type Line,
} from './indicators'

/** Creates candles that open at the previous close, with wicks of 1. */
const candles = (...closes: number[]) =>
  closes.map((close, index) => {
    // The first candle has no previous close and opens at its own, so its gain is 0.
    const open = closes[index - 1] ?? close
    const [high, low] = [Math.max(open, close) + 1, Math.min(open, close) - 1]
    return { timestamp: index, open, close, high, low, volume: 2 }
  })
/**
 * Sets high, low and close directly, for studies that don't read `open`.
 */
const shapes = (...rows: [high: number, low: number, close: number][]) =>
  rows.map(([high, low, close], index) => ({ timestamp: index, open: close, high, low, close, volume: 2 }))
/**
 * A missing line becomes an empty one, which then fails the comparison instead of throwing here.
 */
const rounded = (line: Line = []) =>
  line.map((value) => (Number.isNaN(value) ? '-' : Number(value.toFixed(3))))

test('keeps a mean exact after a huge value has left its window', () => {
  // The NaN spoils only windows that contain it: the fourth is (1 + 2 + 3) / 3 = 2.
  expect(rounded(mean([NaN, 1, 2, 3, 8, 5], 3))).toEqual(['-', '-', '-', 2, 4.333, 5.333])
  // Compared without rounding. Near 1e17 doubles are 16 apart, so a sum that added and later
  // subtracted it would have lost the small values.
  expect(mean([1, 1e17, 1, 2, 3, 4], 2).slice(3)).toEqual([1.5, 2.5, 3.5])
})

// The leading NaN delays the first mean to index 1 + 3 - 1 = 3. The weight is 2 / (3 + 1), one
// half.
test('begins an exponential mean with a simple one', () => {
  // 2 + (5 - 2) / 2, then + (3.5 - 3.5) / 2
  expect(rounded(exponentialMean([NaN, 1, 2, 3, 5, 3.5], 3))).toEqual(['-', '-', '-', 2, 3.5, 3.5])
})

// The code averages net and absolute steps instead, with the same result: 50 + 50 * 0.5 / 1.5 =
// 66.667, then 50 + 50 * 0.75 / 1.25 = 80.
test('calculates the RSI from the gains and losses', () => {
  // Gains 2, 0, 1 and losses 0, 1, 0. First means 1 and 0.5, then 1 and 0.25.
  expect(rounded(relativeStrength([10, 12, 11, 12], 2))).toEqual(['-', '-', 66.667, 80])
  // Without movement the divisor would be 0, and the index is set to the middle.
  expect(relativeStrength([5, 5, 5], 2).at(-1)).toBe(50)
})

// All worked out by hand.
test.each<[study: string, values: Line | undefined, expected: (number | '-')[]]>([
  [
    'the stochastic RSI',
    // The strengths are 66.667, 80, 44.444 and 70.588.
    stochasticRsi([10, 12, 11, 12, 11, 12], 2, 3, 1, 1)[0],
    ['-', '-', '-', '-', 0, 73.529],
  ],
  [
    'the relative volatility index',
    relativeVolatilityIndex([10, 12, 11, 13], 2, 2),
    ['-', '-', 66.667, 90.909],
  ],
  [
    'the relative vigour index',
    // (-2 + 2 * 1 + 2 * 2 + 0) / (4 + 2 * 3 + 2 * 4 + 2)
    relativeVigourIndex(candles(10, 12, 13, 11), 1)[0],
    ['-', '-', '-', 0.2],
  ],
  ['the price oscillator', priceOscillator([10, 20, 25], 1, 2, 1)[0], ['-', 33.333, 15.385]],
  [
    'the commodity channel index',
    // The mean is 3, and the prices lie 2, 1 and 3 from it.
    commodityChannelIndex(shapes([1, 1, 1], [2, 2, 2], [7, 5, 6]), 3),
    ['-', '-', 100],
  ],
  [
    'the parabolic stop',
    parabolicSar(
      // It waits below the first lows, is broken by the fourth candle, and comes down from the highest price.
      shapes([11, 10, 11], [13, 11, 13], [14, 12, 13], [12, 7, 8], [9, 8, 8], [8, 6, 7], [8, 7, 7]),
      0.1,
      0.2,
    ),
    [10, 10, 10, 14, 14, 13.3, 11.84],
  ],
  ['the price and volume trend', priceVolumeTrend(candles(10, 12, 9)), [0, 0.4, -0.1]],
])('%s', (_, values, expected) => {
  expect(rounded(values)).toEqual(expected)
})

// Expected lines stand in the order in which the study returns them. For MACD, a short length of 1
// gives the closes themselves, so its first line is 4 - 3 = 1, then 7 - 5.667 = 1.333.
test.each<[study: string, lines: Line[], expected: (number | '-')[][]]>([
  [
    'Bollinger bands',
    bollingerBands([1, 3, 7], 2, 2),
    [
      ['-', 4, 9],
      ['-', 2, 5],
      ['-', 0, 1],
    ],
  ],
  [
    'MACD',
    // The long mean is 3, 5.667 and 8.556.
    macd([2, 4, 7, 10], 1, 2, 2),
    [
      ['-', 1, 1.333, 1.444],
      ['-', '-', 1.167, 1.352],
      ['-', '-', 0.333, 0.185],
    ],
  ],
  [
    'directional movement',
    // Rises 2, 1, 0 and 0, falls 0, 0, 4 and 0, of 3, 3, 6 and 6 in all.
    directionalMovement(shapes([10, 8, 9], [12, 9, 11], [13, 10, 12], [12, 6, 7], [12, 6, 7]), 2, 2),
    [
      ['-', '-', 50, 16.667, 7.143],
      ['-', '-', 0, 44.444, 19.048],
      ['-', '-', '-', 72.727, 59.091],
      ['-', '-', '-', '-', 65.909],
    ],
  ],
  [
    'the rate of change',
    rateOfChange([10, 12, 15, 15], 2, 2),
    [
      ['-', '-', 50, 25],
      ['-', '-', '-', 37.5],
    ],
  ],
  [
    'TRIX',
    // Of the last step of 3, two thirds of two thirds of two thirds are left.
    trix([3, 3, 3, 3, 3, 6], 2, 2),
    [
      ['-', '-', '-', '-', 0, 29.63],
      ['-', '-', '-', '-', '-', 14.815],
    ],
  ],
  [
    'on balance volume',
    onBalanceVolume(candles(10, 12, 12, 11, 10), 2),
    [
      [0, 2, 2, 0, -2],
      ['-', 1, 2, 1, -1],
    ],
  ],
])('%s', (_, lines, expected) => {
  expect(lines.map(rounded)).toEqual(expected)
})

test('scales ease of movement to readable values at any price', () => {
  // Only high and low are scaled, as ease of movement reads no other prices.
  const cheap = candles(10, 12, 13).map(({ high, low, ...rest }) => ({
    ...rest,
    high: high / 1e6,
    low: low / 1e6,
  }))
  // The middle prices 10, 11 and 12.5 and a total volume of 6 give log10(6 / 377.25) + 5 = 3.2, so
  // the unit is 1000 and the second figure 1 * 4 / 2 * 1000 = 2000. At a millionth of the price
  // the moves shrink by 1e12 and the unit grows by as much.
  for (const coin of [candles(10, 12, 13), cheap])
    expect(rounded(easeOfMovement(coin, 1))).toEqual(['-', 2000, 2250])
})
