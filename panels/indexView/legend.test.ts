import { expect, test } from 'vitest'
import { rowsOf } from './legend'

test.each([
  [[60, 60, 60], 200, 1],
  [[60, 60, 60], 190, 2],
  [[60, 60, 60], 100, 3],
  [[300, 20], 200, 2],
  [[], 200, 1],
])('figures of the widths %j take in %d pixels so many rows: %d', (widths, room, rows) => {
  expect(rowsOf(widths, room)).toBe(rows)
})
