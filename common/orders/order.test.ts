/*
 * Checks the fallback text for a status without a mapping, and the length from which an amount is
 * shortened.
 */
import { expect, test } from 'vitest'
import type { SpotOrderStatus } from '../records/orders'
import { orders } from '../texts/en/orders'
import { setDictionary } from '../texts/translate'
import { formatShortAmount, formatOrderStatus } from './order'

test('shows an unknown status as under review', () => {
  setDictionary(() => ({ ...orders, lookedInto: 'Being looked into' }))
  expect(formatOrderStatus({ status: 'PARTLY' })).toBe('Partly filled')
  expect(formatOrderStatus({ status: 'NEW' as SpotOrderStatus })).toBe('Being looked into')
})

// The first amount has 13 characters with its point and stays whole. The trailing zeros of the
// second don't count.
test.each([
  ['12345678.1234', '12,345,678.1234'],
  ['20000.00000000', '20,000'],
  ['12345678.12345', '12.34567812M'],
])('formats an amount of %s as %s', (amount, text) => {
  expect(formatShortAmount(amount, 8)).toBe(text)
})
