/*
 * Checks that a change is rounded to two decimals and has no sign if that leaves zero.
 */
import { expect, test } from 'vitest'
import { formatChange } from './change'

test.each([
  [0.57, '+57.00%'], // 56.99999999999999 in binary
  [0.012345, '+1.23%'],
  [-0.05, '-5.00%'],
  [0, '0.00%'],
  [-0.00001, '0.00%'],
  [undefined, '--'],
])('formats a change of %s as %s', (chg, text) => {
  expect(formatChange(chg)).toBe(text)
})
