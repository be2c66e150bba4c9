/*
 * Checks the indicator formulas against short series whose results can be followed by hand. The
 * candles come from closes alone, and rounded turns both undefined and NaN into "-", so the places
 * where a line has no figure yet are compared as well.
 */
import { expect, test } from 'vitest'
import {
  easeOfMovement,
  fadingMean,
  priceOscillator,
  relativeVigour,
  relativeVolatility,
  stochasticStrength,
  strength,
} from './formulas'

/** Candles by their closes; each opens where the one before has closed, and its shadows are one long. */
const candles = (...closes: number[]) =>
  closes.map((close, at) => {
    // The first candle has none before it, so it opens at its own close.
    const open = closes[at - 1] ?? close
    return { open, close, high: Math.max(open, close) + 1, low: Math.min(open, close) - 1, volume: 2 }
  })
const rounded = (line: (number | undefined)[]) =>
  line.map((figure) => (figure === undefined || Number.isNaN(figure) ? '-' : Number(figure.toFixed(3))))

test('a fading mean begins with a plain one', () => {
  // 2 + (5 - 2) / 2, then + (3.5 - 3.5) / 2
  expect(rounded(fadingMean([NaN, 1, 2, 3, 5, 3.5], 3))).toEqual(['-', '-', '-', 2, 3.5, 3.5])
})

// The results are 100 * 1 / 1.5 = 66.667 and 100 * 1 / 1.25 = 80. Without any movement the
// strength is 50, not a division of 0 by 0.
test('strength is the part of the gains in all movement', () => {
  // Gains 2, 0, 1 and losses 0, 1, 0. First means 1 and 0.5, then 1 and 0.25.
  expect(rounded(strength([10, 12, 11, 12], 2))).toEqual(['-', '-', 66.667, 80])
  expect(strength([5, 5, 5], 2).at(-1)).toBe(50)
})

// All worked out by hand.
test.each<[study: string, figures: (number | undefined)[], expected: (number | '-')[]]>([
  [
    'the stochastic RSI',
    // The strengths are 66.667, 80, 44.444 and 70.588.
    stochasticStrength(candles(10, 12, 11, 12, 11, 12), [2, 3, 1, 1]).map(({ k }) => k),
    ['-', '-', '-', '-', 0, 73.529],
  ],
  [
    'the relative volatility index',
    relativeVolatility(candles(10, 12, 11, 13), [2, 2]).map(({ rvi }) => rvi),
    ['-', '-', 66.667, 90.909],
  ],
  [
    'the relative vigour index',
    // (-2 + 2 * 1 + 2 * 2 + 0) / (4 + 2 * 3 + 2 * 4 + 2)
    relativeVigour(candles(10, 12, 13, 11), [1]).map(({ rvgi }) => rvgi),
    ['-', '-', '-', 0.2],
  ],
  [
    'the price oscillator',
    priceOscillator(candles(10, 20, 25), [1, 2, 1]).map(({ ppo }) => ppo),
    ['-', 33.333, 15.385],
  ],
])('%s', (_, figures, expected) => {
  // The last stochastic figure places 70.588 between the lowest and highest of the last three
  // strengths: (70.588 - 44.444) / (80 - 44.444) is 73.529 percent.
  expect(rounded(figures)).toEqual(expected)
})

// The middle of the candles rises by 1, then by 1.5, with ranges of 4 and 3 and a volume of 2: 1 *
// 4 / 2 = 2 and 1.5 * 3 / 2 = 2.25. The expected figures are a thousand times these, and the same
// for the cheap coin.
test('ease of movement gives figures to read, whatever the coin costs', () => {
  const cheap = candles(10, 12, 13).map(({ high, low, ...rest }) => ({
    ...rest,
    high: high / 1e6,
    low: low / 1e6,
  }))
  for (const coin of [candles(10, 12, 13), cheap])
    expect(rounded(easeOfMovement(coin, [1]).map(({ emv }) => emv))).toEqual(['-', 2000, 2250])
})
