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
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

/** The exchange's order, and how often it was requested. */
let known: HouseOrder
let asked: number
/** The response to a step. */
let answer: () => { body: unknown } | undefined

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2027-01-01T12:00:00+08:00') })
  asked = 0
  testPage(({ url }) => {
    if (url.includes('buy-confirm')) return answer()
    asked++
    return { body: { code: 0, data: known } }
  })
  keepSession({ token: 'T', id: 7 })
})
afterEach(() => void vi.useRealTimers())

function open(given: Partial<HouseOrder>) {
  known = { ...order, ...given }
  return openScreen(() => useHouseOrder('7'))
}

test('a purchase counts down to its deadline, and is asked for until it is over', async () => {
  const { left, order } = open({})
  await pass(9)
  expect([asked, left.value?.seconds]).toEqual([3, 1])
  await pass(1.5)
  expect(left.value).toBeUndefined()
  known = { ...known, status: 'CANCELED' }
  await pass(60)
  expect([asked, order.value?.status]).toEqual([4, 'CANCELED'])
})

test('a sale that has been paid counts down to its own deadline', async () => {
  const { left } = open({ direction: 1 })
  await pass(5)
  expect(left.value?.seconds).toBe(5)
  known = { ...known, status: 'PAID' }
  await pass(4)
  expect(left.value?.seconds).toBe(51)
})

test.each([
  ['is taken', { body: { code: 0 } }, 'PAID'],
  ['is taken, and nobody hears of it', undefined, 'PAID'],
  ['comes too late, and nobody hears of it', undefined, 'CANCELED'],
  ['is refused', { body: { code: 1, message: 'Not now' } }, 'UNPAID'],
] as const)(
  'a payment that %s can be declared once, and the order shows what holds',
  async (_, told, status) => {
    const { order, busy, declarePaid } = open({ buyUnpayTimeout: 600 })
    await pass(1)
    answer = () => {
      known = { ...known, status }
      return told
    }
    const declared = declarePaid('')
    expect(await declarePaid('')).toBeUndefined()
    await pass(10)
    expect(await declared).toBe(status === 'PAID')
    expect([order.value?.status, busy.value]).toEqual([status, false])
  },
)
