/*
 * Checks that `to` counts places after the removal: A, taken from 0, lands last at 3.
 */
import { expect, test } from 'vitest'
import { moved } from './sorting'

test.each([
  [2, 0, 'CABD'],
  [0, 3, 'BCDA'],
  [1, 1, 'ABCD'],
])('moves the item at %i to %i', (from, to, order) => {
  expect(moved([...'ABCD'], from, to).join('')).toBe(order)
})
