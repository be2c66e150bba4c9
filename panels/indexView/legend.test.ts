import { expect, test } from 'vitest'
import { flow } from './legend'

test.each([
  [[60, 60, 60], 200, [0, 0, 0]],
  [[60, 60, 60], 189, [0, 0, 1]],
  [[60, 60, 60], 100, [0, 1, 2]],
  [[300, 20], 200, [0, 1]],
  [[], 200, []],
])('figures of the widths %j stand on %d pixels in the rows %j', (widths, room, rows) => {
  expect(flow(widths, room).map(([, row]) => row)).toEqual(rows)
})
