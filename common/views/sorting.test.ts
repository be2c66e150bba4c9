import { expect, test } from 'vitest'
import { moved } from './sorting'

test.each([
  [2, 0, 'CABD'],
  [0, 3, 'BCDA'],
  [1, 1, 'ABCD'],
])('the entry at %i lands at %i', (from, to, order) => {
  expect(moved([...'ABCD'], from, to).join('')).toBe(order)
})
