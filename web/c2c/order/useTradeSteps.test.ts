/*
 * Tests the two steps that move an order on, declaring a payment and releasing the coins, together
 * with the polling that confirms them. The page answers from `status` and `direction`, and
 * `respond` plays the exchange's reaction to a step. Both steps run through the same outcomes, so
 * each must cope with lost, hanging and refused requests.
 */
import type { Direction } from '@common/records/c2c/sides'
import type { TradeResponse, TradeStatus } from '@common/records/c2c/trades'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { keepSession } from '../../requests/session'
import { openScreen, testPage } from '../../testing'
import { useTradeSteps } from './useTradeSteps'
import { useTrade } from './useTrade'

type Steps = ReturnType<typeof useTradeSteps>
/**
 * A request that never ends, whereas a plain undefined is one that fails.
 */
const noResponse = new Promise<undefined>(() => {})

let direction: Direction
let status: TradeStatus
/**
 * Has no default, so a test that takes a step must set it first.
 */
let respond: () => { body: unknown } | Promise<undefined> | undefined
let isOffline: boolean
let requests: Request[]
let requestCount: number

beforeEach(() => {
  vi.useFakeTimers()
  ;[direction, status, isOffline, requestCount] = [0, 1, false, 0]
  // Only the two steps reach `respond`; everything else counts as polling and gets the order, or
  // nothing while offline. The list returned here holds the requests for later inspection.
  requests = testPage(({ url }) => {
    if (/confirm-transfer|release-coin/.test(url)) return respond()
    requestCount++
    const trade: Partial<TradeResponse> = {
      otcOrderNo: '77',
      orderStatus: status,
      direction,
      merchantMemberId: 8,
      timeOutTime: 1,
    }
    return isOffline ? undefined : { body: { code: 0, data: trade } }
  })
  // The merchant has id 8, so member 7 is the taker: the buyer with direction 0, the seller with
  // direction 1.
  keepSession({ token: 'T', id: 7 })
})
afterEach(() => void vi.useRealTimers())

const advanceSeconds = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
/**
 * Reads `direction` when called, so it has to be set before the page is opened.
 */
async function open() {
  const key = { orderNo: '77', direction }
  const page = openScreen(() => {
    const order = useTrade(key)
    return { order, steps: useTradeSteps(key, order) }
  })
  await advanceSeconds(1)
  return page
}

// Requests must survive 20 seconds offline, then stop for good once the order has expired.
test('polls the order until it ends', async () => {
  const { order } = await open()
  isOffline = true
  await advanceSeconds(20)
  isOffline = false
  status = 5
  await advanceSeconds(10)
  expect(order.statusView.value?.view).toBe('outcome')
  const before = requestCount
  await advanceSeconds(60)
  expect(requestCount).toBe(before)
})

/**
 * `next` is the status that proves the step: 2 after a declaration, 6 after a release.
 */
const steps = {
  declaration: {
    side: { direction: 0, orderStatus: 1, next: 2 },
    runStep: ({ declare }: Steps) => declare(),
  },
  release: {
    side: { direction: 1, orderStatus: 2, next: 6 },
    runStep: ({ release }: Steps) => release({ mail: '', phone: '11', google: '' }),
  },
} as const
/**
 * Each row takes the step's `next` and makes a `respond` of it. For a release that succeeds, the
 * status becomes 6, the answer has code 0 and the step yields true. With the same status but code
 * 1 it still yields true, because the coins have been released.
 */
const outcomes: [string, (next: TradeStatus) => typeof respond, boolean][] = [
  ['succeeds', (next) => () => ((status = next), { body: { code: 0 } }), true],
  ['gets no response, but was executed', (next) => () => void (status = next), true],
  ['waits for a response, but was executed', (next) => () => ((status = next), noResponse), true],
  ['gets no response', () => () => undefined, false],
  ['comes after the order has expired', () => () => void (status = 5), false],
  ['waits for a response while the order expires', () => () => ((status = 5), noResponse), false],
  [
    'is refused because another phone was first',
    (next) => () => ((status = next), { body: { code: 1 } }),
    true,
  ],
  ['is refused', () => () => ({ body: { code: 1, message: 'wrong code' } }), false],
]

// The form gives a field to each channel, and only the filled one may decide which `verifyType` is
// sent.
test.each([
  ['phone', '1'],
  ['google', '2'],
  ['mail', '3'],
])('releases coins with a code from %s', async (channel, verifyType) => {
  ;[direction, status, respond] = [1, 2, () => ((status = 6), { body: { code: 0 } })]
  const { steps: tradeSteps } = await open()
  // Not awaited, since it can settle only while the fake time below moves on.
  void tradeSteps.release({ mail: '', phone: '', google: '', [channel]: '11' })
  await advanceSeconds(10)
  const release = requests.find(({ url }) => url.includes('release-coin'))
  // The fields travel as a form body, so numbers come back as strings: '3' for mail.
  const fields = Object.fromEntries(new URLSearchParams(await release?.text()))
  expect(fields).toMatchObject({ otcOrderNo: '77', verifyType, code: '11' })
})

describe.each(['declaration', 'release'] as const)('a %s that', (name) => {
  test.each(outcomes)('%s', async (_, respondTo, isDone) => {
    const { side, runStep } = steps[name]
    ;[direction, status, respond] = [side.direction, side.orderStatus, respondTo(side.next)]
    const { order, steps: tradeSteps } = await open()
    const outcome = runStep(tradeSteps)
    // The first call is still running, so the second is turned away without a result.
    expect(await runStep(tradeSteps)).toBeUndefined() // one at a time
    await advanceSeconds(30)
    expect(await outcome).toBe(isDone)
    // Whatever the outcome, the page ends up showing the exchange's status and is free for another
    // step.
    expect([order.trade.value?.orderStatus, tradeSteps.busy.value]).toEqual([status, false])
  })
})
