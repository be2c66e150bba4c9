/*
 * Runs `useTrade` and `useSteps` on a test page against a pretended exchange with fake time. The
 * tests change `status`, `isLineDown` and `declaring` to steer its answers, and `asked` counts the
 * requests for anything but the declaration. They check that polling ends with the order, and that
 * a declared payment is judged by what the order shows rather than by the answer alone.
 */
import type { AnsweredTrade, TradeStatus } from '@common/records/c2c/trades'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { keepSession } from '../../requests/session'
import { openScreen, testPage } from '../../testing'
import { useSteps } from './useSteps'
import { useTrade } from './useTrade'

const key = { orderNo: '77', direction: 0 as const }
/**
 * Never settles, like a request that hangs. An undefined answer, in contrast, is a lost one.
 */
const silence = new Promise<undefined>(() => {})

/** What the exchange knows, and what becomes of its answers. */
let status: TradeStatus
let declaring: () => { body: unknown } | Promise<undefined> | undefined
let isLineDown: boolean
let asked: number

// Fake timers come before the page, so that its polling runs on them, and each test starts with an
// unpaid order and a working line.
beforeEach(() => {
  vi.useFakeTimers()
  ;[status, isLineDown, asked] = [1, false, 0]
  testPage(({ url }) => {
    if (url.includes('confirm-transfer')) return declaring()
    // Counted before the line is checked, so failed attempts count as well.
    asked++
    const trade: Partial<AnsweredTrade> = {
      otcOrderNo: '77',
      orderStatus: status,
      direction: 0,
      merchantMemberId: 8,
      timeOutTime: 1,
    }
    return isLineDown ? undefined : { body: { code: 0, data: trade } }
  })
  // Member 7 isn't the merchant, who is 8, so with direction 0 he is the buying taker.
  keepSession({ token: 'T', id: 7 })
})
afterEach(() => void vi.useRealTimers())

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
async function open() {
  const page = openScreen(() => {
    const order = useTrade(key)
    return { order, steps: useSteps(key, order) }
  })
  // Lets the first answer arrive before a test goes on.
  await pass(1)
  return page
}

// Twenty seconds without answers mustn't stop the polling. Once status 5 has been seen, a whole
// minute adds no request.
test('an order is asked for until it is over, though nobody but its buyer is to do anything', async () => {
  const { order } = await open()
  isLineDown = true
  await pass(20)
  isLineDown = false
  status = 5
  await pass(10)
  expect(order.standing.value?.view).toBe('outcome')
  const before = asked
  await pass(60)
  expect(asked).toBe(before)
})

// Each case changes the order, answers, or does both; the last column is what `declare` resolves
// to. A refusal with code 1 still counts as success when the order has reached status 2, and a
// lost answer is a failure when it stays at 1.
test.each([
  ['goes well', () => ((status = 2), { body: { code: 0 } }), true],
  ['gets no answer, but has arrived', () => void (status = 2), true],
  ['waits for an answer that never comes, but has arrived', () => ((status = 2), silence), true],
  ['needs its time after the line was cut', () => void setTimeout(() => (status = 2), 8000), true],
  ['is lost', () => undefined, false],
  ['comes too late for the order, which has expired', () => void (status = 5), false],
  ['is overtaken by the end of the order', () => ((status = 5), silence), false],
  ['is refused, since another phone came first', () => ((status = 2), { body: { code: 1 } }), true],
  ['is refused', () => ({ body: { code: 1, message: 'too late' } }), false],
])('a declared payment that %s', async (_, declared, isTold) => {
  const { order, steps } = await open()
  declaring = declared
  const outcome = steps.declare()
  expect(await steps.declare()).toBeUndefined() // one at a time
  // Long enough for the case in which the order changes only after 8 seconds.
  await pass(30)
  expect(await outcome).toBe(isTold)
  expect([order.trade.value?.orderStatus, steps.busy.value]).toEqual([status, false])
})
