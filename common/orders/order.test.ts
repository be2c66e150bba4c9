import { expect, test } from 'vitest'
import type { SpotOrderStatus } from '../records/orders'
import { orders } from '../texts/en/orders'
import { sayFrom } from '../texts/say'
import { statusText } from './order'

test('a state that nobody knows yet has no name', () => {
  sayFrom(() => orders)
  expect(statusText({ status: 'PARTLY' })).toBe('Partly filled')
  expect(statusText({ status: 'NEW' as SpotOrderStatus })).toBe('')
})
