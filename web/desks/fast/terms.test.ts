/*
 * Checks typed amounts against the limits of an order, for both sides and both fields, with
 * amounts just inside and just outside each limit.
 */
import { expect, test } from 'vitest'
import { fastLimits, fastProblem } from './terms'

const terms = { price: '7.1', min: 100, max: 5000 }

// At 7.1 the minimum of 100 is 14.084… coins, rounded up to 14.09, and the maximum of 5000 is
// 704.225…, rounded down to 704.22.
test.each([
  ['buyer', 'sum', '0', undefined, 'min'],
  ['buyer', 'sum', '99.99', undefined, 'min'],
  ['buyer', 'sum', '100', undefined, undefined],
  ['buyer', 'sum', '100.', undefined, undefined],
  ['buyer', 'sum', '5000.01', undefined, 'max'],
  ['buyer', 'quantity', '14.08', undefined, 'min'],
  ['buyer', 'quantity', '14.09', undefined, undefined],
  ['buyer', 'quantity', '704.23', undefined, 'max'],
  ['seller', 'quantity', '50', 50, undefined],
  ['seller', 'quantity', '50.01', 50, 'balance'],
  ['seller', 'quantity', '14.08', 50, 'min'],
] as const)('checks for a %s the %s %s with a balance of %s: %s', (side, field, text, balance, problem) => {
  expect(fastProblem(text, fastLimits(side, field, terms, balance))).toBe(problem)
})
