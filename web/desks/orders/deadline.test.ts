import type { HouseOrder } from '@common/records/desks'
import { expect, test } from 'vitest'
import { timeLeftMs } from './deadline'

const placed = Date.parse('2024-03-05T14:00:00+08:00')
const minute = 60_000
const order = {
  createTime: placed,
  buyUnpayTimeout: 900,
  sellUnpayTimeout: 1800,
  sellConfirmTimeout: 3600,
} as HouseOrder

test.each([
  ['a purchase has to be paid', 0, 'UNPAID', 5, 10],
  ['nobody hurries a purchase that is paid', 0, 'PAID', 5, undefined],
  ['a sale waits for the exchange', 1, 'UNPAID', 5, 25],
  ['then it has a deadline of its own', 1, 'PAID', 5, 55],
  ['an order that is over has none', 1, 'COMPLETED', 5, undefined],
  ['an order from the future has none', 0, 'UNPAID', -1, undefined],
  ['nor has one that still waits after its time', 0, 'UNPAID', 15, undefined],
] as const)('%s', (_, direction, status, minutesLater, left) => {
  const found = timeLeftMs({ ...order, direction, status }, placed + minutesLater * minute)
  expect(found && found / minute).toBe(left)
})

test('without a deadline or a time nothing is counted', () => {
  const now = placed + minute
  expect(
    timeLeftMs({ ...order, direction: 0, status: 'UNPAID', buyUnpayTimeout: undefined }, now),
  ).toBeUndefined()
  expect(timeLeftMs({ ...order, direction: 0, status: 'UNPAID', createTime: undefined }, now)).toBeUndefined()
})
