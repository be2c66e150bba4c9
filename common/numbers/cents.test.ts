/*
 * Checks that USDT is cut to cents, that another coin keeps its decimals and that a missing amount
 * is rounded up.
 */
import { expect, test } from 'vitest'
import { cents, centsMissing } from './cents'

test.each([
  ['12.349', 'USDT', '12.34'],
  ['0.00153', 'BTC', '0.00153'],
  [undefined, 'USDT', '--'],
])('%s %s is told as %s', (amount, coin, text) => expect(cents(amount, coin)).toBe(text))

// In the second row 0.009 is missing, which becomes 0.01.
test.each([
  [500, 299.9, '200.1'],
  [100, 99.991, '0.01'],
])('who has traded %2$d of %1$d trades another %3$s', (wanted, reached, text) =>
  expect(centsMissing(wanted, reached)).toBe(text),
)
