/*
 * Covers numbers, strings and a missing share; 0.95678 gives 95.67%, so further decimals are cut,
 * not rounded.
 */
import { expect, test } from 'vitest'
import { formatCompletionRate } from './formatCompletionRate'

test.each([
  [0.29, '29.00%'],
  ['0.95678', '95.67%'],
  [1, '100.00%'],
  [undefined, '0.00%'],
])('formats a share of %s as %s', (share, rate) => {
  expect(formatCompletionRate(share)).toBe(rate)
})
