/*
 * Checks the texts for earn rates and amounts, and whether an order's terms share one rate, with
 * tables of inputs and results.
 */
import { expect, test } from 'vitest'
import { formatEarnAmount, hasSingleRate, formatYearlyRate } from './holding'

// 0.08765 is 8.765 percent and is rounded up to 8.77. A missing or empty gap adds nothing.
test.each([
  [0.05, 0.01, '6%'],
  [0.08765, undefined, '8.77%'],
  ['0.08765', '', '8.77%'],
  [0, 0, '0%'],
])('formats a rate of %s plus %s as %s', (apy, apyGap, text) => {
  expect(formatYearlyRate({ apy, apyGap } as Parameters<typeof formatYearlyRate>[0])).toBe(text)
})

// The number in braces counts the zeros after the point: 0.0000012345 has five, followed by four
// of its digits.
test.each([
  ['0.0000012345', '0.0{5}1234 BTC'],
  [2500.5, '2,500.5 BTC'],
  [0, '0 BTC'],
  ['', '0 BTC'],
])('formats %s as %s', (amount, text) => expect(formatEarnAmount(amount, 'BTC')).toBe(text))

test.each([
  [[30, 30], true],
  [[0, 0], true],
  [[30, 7], false],
])('terms of %o days have a single rate: %s', (terms, isSingle) => {
  const order = { id: 1, status: 1, count: 1, profit: 0 } as const
  expect(hasSingleRate({ orderList: terms.map((term) => ({ ...order, term })) })).toBe(isSingle)
})
