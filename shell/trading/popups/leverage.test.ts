/*
 * Pins the marks offered for a maximum leverage and the contracts a balance can open.
 */
import { expect, test } from 'vitest'
import { createMarks, maxPosition } from './leverage'

test.each([
  [125, [1, 25, 50, 75, 100, 125]],
  [100, [1, 25, 50, 75, 100]],
  [75, [1, 15, 30, 45, 60, 75]],
  [20, [1, 10, 20]],
  [150, []],
])('marks a leverage of up to %i at %j', (maxLeverage, marks) => {
  expect(createMarks(maxLeverage)).toEqual(marks)
})

// One contract is worth 50,000 × 0.001 = 50, so 10x ties up 5 of it. Without the fee 100 would
// open 20 contracts; with it, 19 fit.
test.each([
  [100, 10, 19],
  [100, 20, 39],
  ['0.000001', 20, 0],
  [undefined, 10, 0],
  [100, '', 0],
])('a balance of %s with %sx leverage opens %i contracts', (balance, leverage, count) => {
  expect(maxPosition(balance, { price: 50_000, shareNumber: 0.001, openFee: 0.0005, leverage })).toBe(count)
})
