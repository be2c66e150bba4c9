/*
 * Checks `timeLeftMs` with an order whose three timeouts are 15, 30 and 60 minutes. As they all
 * differ, each expected result also proves which timeout was picked.
 */
import type { HouseOrder } from '@common/records/desks'
import { expect, test } from 'vitest'
import { timeLeftMs } from './deadline'

const placed = Date.parse('2024-03-05T14:00:00+08:00')
const minuteMs = 60_000
const order = {
  createTime: placed,
  buyUnpayTimeout: 900,
  sellUnpayTimeout: 1800,
  sellConfirmTimeout: 3600,
} as HouseOrder

// The numbers at the end are minutes since the order was placed and minutes left. The paid sale
// has 60 - 5 = 55 left, because its time also runs from the creation of the order.
test.each([
  ['returns the payment deadline of a purchase', 0, 'UNPAID', 5, 10],
  ['returns nothing for a paid purchase', 0, 'PAID', 5, undefined],
  ['returns the exchange’s payment deadline for a sale', 1, 'UNPAID', 5, 25],
  ['returns the confirmation deadline for a paid sale', 1, 'PAID', 5, 55],
  ['returns nothing for a completed order', 1, 'COMPLETED', 5, undefined],
  ['returns nothing for an order from the future', 0, 'UNPAID', -1, undefined],
  ['returns nothing after the deadline', 0, 'UNPAID', 15, undefined],
] as const)('%s', (_, direction, status, minutesLater, left) => {
  const found = timeLeftMs({ ...order, direction, status }, placed + minutesLater * minuteMs)
  // `found &&` lets undefined through; dividing it would give NaN.
  expect(found && found / minuteMs).toBe(left)
})

test('returns nothing without a timeout or a creation time', () => {
  const now = placed + minuteMs
  expect(
    timeLeftMs({ ...order, direction: 0, status: 'UNPAID', buyUnpayTimeout: undefined }, now),
  ).toBeUndefined()
  expect(timeLeftMs({ ...order, direction: 0, status: 'UNPAID', createTime: undefined }, now)).toBeUndefined()
})
