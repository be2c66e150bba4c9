/*
 * Checks the rows wrapTexts assigns: three widths of 60 need 190 pixels with two gaps of 5, so 189
 * wraps.
 */
import { expect, test } from 'vitest'
import { wrapTexts } from './legend'

test.each([
  [[60, 60, 60], 200, [0, 0, 0]],
  [[60, 60, 60], 189, [0, 0, 1]],
  [[60, 60, 60], 100, [0, 1, 2]],
  [[300, 20], 200, [0, 1]],
  [[], 200, []],
])('wraps texts of the widths %j into %d pixels as the rows %j', (widths, maxWidth, rows) => {
  expect(wrapTexts(widths, maxWidth).map(([, row]) => row)).toEqual(rows)
})
