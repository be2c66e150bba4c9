/*
 * Runs `fillCells` on rows written as strings, with a dot for each empty cell, and compares the
 * new row and the next position.
 */
import { expect, test } from 'vitest'
import { fillCells } from './cells'

test.each([
  ['a digit', '......', 0, '1', '1.....', 1],
  ['the last digit', '12345.', 5, '6', '123456', 5],
  ['another digit in place of one', '12....', 0, '31', '32....', 1],
  ['a letter', '12....', 2, 'x', '12....', 2],
  ['nothing, after a deletion', '123...', 1, '', '1.3...', 1],
  ['a whole code from a message', '......', 0, '654 321', '654321', 5],
  ['more digits than there is room for', '1234..', 4, '5678', '123456', 5],
])('fills cells with %s', (_, before, index, typed, after, next) => {
  // `12....` becomes two digits and four empty strings; the first expectation turns them back into
  // dots.
  const cells = [...before].map((cell) => cell.replace('.', ''))
  const filled = fillCells(cells, index, typed)
  expect(filled.cells.map((cell) => cell || '.').join('')).toBe(after)
  expect(filled.next).toBe(next)
})
