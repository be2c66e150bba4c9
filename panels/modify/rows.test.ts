import { expect, test } from 'vitest'
import { inOldOrder } from './rows'

const row = (coinCode: string) => ({ coinCode, symbol: coinCode })

test('rows come in the order that they had; new ones follow', () => {
  const rows = inOldOrder(['A', 'B', 'C', 'D'].map(row), ['D', 'X', 'B'], 'spot')
  expect(rows.map(({ coinCode }) => coinCode).join('')).toBe('DBAC')
})
