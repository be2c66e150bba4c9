import { expect, test } from 'vitest'
import { marksUpTo, mostContracts } from './leverage'

test.each([
  [125, [1, 25, 50, 75, 100, 125]],
  [100, [1, 25, 50, 75, 100]],
  [75, [1, 15, 30, 45, 60, 75]],
  [20, [1, 10, 20]],
  [150, []],
])('a leverage of up to %i is marked at %j', (highest, marks) => {
  expect(marksUpTo(highest)).toEqual(marks)
})

test.each([
  [100, 10, 19],
  [100, 20, 39],
  ['0.000001', 20, 0],
  [undefined, 10, 0],
  [100, '', 0],
])('a balance of %s opens at %sx %i contracts', (balance, leverage, most) => {
  expect(mostContracts(balance, { price: 50_000, shareNumber: 0.001, openFee: 0.0005, leverage })).toBe(most)
})
