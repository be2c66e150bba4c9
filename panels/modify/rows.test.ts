/*
 * Checks that rows follow the saved keys, while rows without one go last in their given order.
 */
import { expect, test } from 'vitest'
import { inSavedOrder } from './rows'

const row = (coinCode: string) => ({ coinCode, symbol: coinCode })

test('keeps the saved order and appends new rows', () => {
  // D gets 0 and B gets 2; A and C both get 3, the number of keys. X matches no row.
  const rows = inSavedOrder(['A', 'B', 'C', 'D'].map(row), ['D', 'X', 'B'], 'spot')
  expect(rows.map(({ coinCode }) => coinCode).join('')).toBe('DBAC')
})
