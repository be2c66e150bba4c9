import { expect, test } from 'vitest'
import type { SpotOrderStatus } from '../records/orders'
import { orders } from '../texts/en/orders'
import { sayFrom } from '../texts/say'
import { shortAmount, statusText } from './order'

test('shows an unknown status as under review', () => {
  sayFrom(() => ({ ...orders, lookedInto: 'Being looked into' }))
  expect(statusText({ status: 'PARTLY' })).toBe('Partly filled')
  expect(statusText({ status: 'NEW' as SpotOrderStatus })).toBe('Being looked into')
})

test.each([
  ['12345678.1234', '12,345,678.1234'],
  ['20000.00000000', '20,000'],
  ['12345678.12345', '12.34567812M'],
])('formats an amount of %s as %s', (amount, text) => {
  expect(shortAmount(amount, 8)).toBe(text)
})
