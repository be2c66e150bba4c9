/*
 * Checks that USDT amounts are cut to two decimals while other coins keep all of theirs, and that
 * a missing remainder is rounded up.
 */
import { expect, test } from 'vitest'
import { formatCents, formatMissingCents } from './formatCents'

test.each([
  ['12.349', 'USDT', '12.34'],
  ['0.00153', 'BTC', '0.00153'],
  [undefined, 'USDT', '--'],
])('formats %s %s as %s', (amount, coin, text) => expect(formatCents(amount, coin)).toBe(text))

// 100 - 99.991 leaves 0.009, which truncation would show as 0 although the goal isn't reached.
test.each([
  [500, 299.9, '200.1'],
  [100, 99.991, '0.01'],
])('of %d with %d reached, %s are missing', (required, reached, text) =>
  expect(formatMissingCents(required, reached)).toBe(text),
)
