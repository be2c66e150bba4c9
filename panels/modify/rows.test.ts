import { expect, test } from 'vitest'
import { inOldOrder, moved } from './rows'

const row = (coinCode: string) => ({ coinCode, symbol: coinCode })

test('rows come in the order that they had; new ones follow', () => {
  const rows = inOldOrder(['A', 'B', 'C', 'D'].map(row), ['D', 'X', 'B'], 'spot')
  expect(rows.map(({ coinCode }) => coinCode).join('')).toBe('DBAC')
})

test.each([
  [2, 0, 'CABD'],
  [0, 3, 'BCDA'],
  [1, 1, 'ABCD'],
])('the row at %i lands at %i', (from, to, order) => {
  expect(moved([...'ABCD'], from, to).join('')).toBe(order)
})
