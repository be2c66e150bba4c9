/*
 * Runs `useHouseOrder` against a simulated exchange with fake timers, and checks its countdown,
 * its polling and the declaration of a payment. `server` is the order as the exchange knows it;
 * tests replace it, and the composable finds out with its next request. `respond` answers the
 * declaration alone, and `requestCount` counts the remaining requests.
 */
import type { HouseOrder } from '@common/records/desks'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { keepSession } from '../../requests/session'
import { openScreen, testPage } from '../../testing'
import { useHouseOrder } from './useHouseOrder'

const order: HouseOrder = {
  id: 7,
  orderSn: '77',
  direction: 0,
  status: 'UNPAID',
  unit: 'USDT',
  legalUnit: 'CNY',
  amount: 100,
  price: 7,
  money: 700,
  createTime: Date.parse('2027-01-01T12:00:00+08:00'),
  buyUnpayTimeout: 10,
  sellUnpayTimeout: 10,
  sellConfirmTimeout: 60,
}
const advanceSeconds = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

let server: HouseOrder
let requestCount: number
let respond: () => { body: unknown } | undefined

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2027-01-01T12:00:00+08:00') })
  requestCount = 0
  testPage(({ url }) => {
    // Returns before the counter, so a declaration does not distort the number of polls.
    if (url.includes('buy-confirm')) return respond()
    requestCount++
    return { body: { code: 0, data: server } }
  })
  keepSession({ token: 'T', id: 7 })
})
afterEach(() => void vi.useRealTimers())

function open(changes: Partial<HouseOrder>) {
  server = { ...order, ...changes }
  return openScreen(() => useHouseOrder('7'))
}

test('counts down to the deadline of a purchase, and polls it until it ends', async () => {
  const { left, order } = open({})
  await advanceSeconds(9)
  // Requests go out after 0, 4 and 8 seconds, which makes 3, and 10 - 9 = 1 second is left.
  expect([requestCount, left.value?.seconds]).toEqual([3, 1])
  await advanceSeconds(1.5)
  expect(left.value).toBeUndefined()
  server = { ...server, status: 'CANCELED' }
  await advanceSeconds(60)
  // The fourth request, after 12 seconds, finds the order canceled. That ends the polling, so the
  // rest of the minute adds no request.
  expect([requestCount, order.value?.status]).toEqual([4, 'CANCELED'])
})

test('counts down to the confirmation deadline of a paid sale', async () => {
  const { left } = open({ direction: 1 })
  await advanceSeconds(5)
  expect(left.value?.seconds).toBe(5)
  server = { ...server, status: 'PAID' }
  await advanceSeconds(4)
  // The poll after 8 seconds brings the new status and with it the timeout of 60 seconds. It runs
  // from the creation of the order, so 60 - 9 = 51 are left.
  expect(left.value?.seconds).toBe(51)
})

test.each([
  ['succeeds', { body: { code: 0 } }, 'PAID'],
  ['succeeds, with a lost response', undefined, 'PAID'],
  ['comes too late, with a lost response', undefined, 'CANCELED'],
  ['is refused', { body: { code: 1, message: 'Not now' } }, 'UNPAID'],
] as const)('declares a payment once and shows the order status when it %s', async (_, response, status) => {
  const { order, busy, declarePaid } = open({ buyUnpayTimeout: 600 })
  await advanceSeconds(1)
  // The order changes before the answer is given, so it has moved on even where the response gets
  // lost.
  respond = () => {
    server = { ...server, status }
    return response
  }
  const declared = declarePaid('')
  // The first declaration is still running, so this second one is ignored.
  expect(await declarePaid('')).toBeUndefined()
  await advanceSeconds(10)
  expect(await declared).toBe(status === 'PAID')
  expect([order.value?.status, busy.value]).toEqual([status, false])
})
