/*
 * Tests how `useOrdering` settles an order whose answer arrives, is refused or gets lost.
 * `openForm` feeds it a queue of lists: the first is what the member had at the start, the later
 * ones are what each look finds. The tests also compare the idempotency keys sent, to see which
 * requests count as the same order.
 */
import type { Envelope } from '@common/backend/endpoint'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import { useOrdering } from './useOrdering'

interface Row {
  id: number
  sum: number
}
type List = Envelope<{ records: Row[] }>
const lost: Envelope<never> = { code: 500, msg: 'no line', isLost: true }
const listed = (...records: Row[]): List => ({ code: 0, data: { records } })
const deal = { coinAmount: '100', coinUnit: 'USDT', legalAmount: '700', legalUnit: 'CNY' }

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** A form. Its list says these things: when it is opened, and each time that it is asked afterwards. */
function openForm(answer: () => Envelope, ...lists: List[]) {
  // `answer` is called anew for each request, so a test can change it between two orders.
  const requests = testPage(() => (answer().isLost ? undefined : { body: answer() }))
  const order = useOrdering<Row, number | string>({
    // The last list is never taken off the queue, so it repeats for each further look.
    newest: () => Promise.resolve((lists.length > 1 ? lists.shift() : lists[0]) as List),
    keyOf: ({ id }) => id,
  })
  return {
    /** Under which name each order was sent. */
    keys: () => requests.map(({ headers }) => headers.get('idempotency-key')),
    async place(fields = deal) {
      const placed = order({
        kind: 'housePurchase',
        fields,
        keyIn: ({ id }) => id,
        isMeant: ({ sum }) => sum === 700,
      })
      // The timers are fake, so awaiting `placed` before running them would hang wherever the
      // order waits on a delay.
      await vi.runAllTimersAsync()
      return placed
    },
  }
}

/**
 * Its sum of 700 meets `isMeant` too, so only its presence in the opening list keeps it from being
 * taken for the new order.
 */
const old = { id: 1, sum: 700 }
// In the case "comes some seconds later" the looks get the old row, a failure, the old row again
// and at last id 2, which is new and has the sum 700. A new row with the sum 50 doesn't count.
// Where the opening list failed, no row can be called new, so the outcome stays unknown.
test.each([
  ['is answered', { code: 0, data: { id: 7 } }, [listed()], { key: 7 }],
  ['is refused', { code: 1, msg: 'closed' }, [listed()], { reason: 'closed', isUnknown: false }],
  [
    'is there although its answer got lost',
    lost,
    [listed(old), listed({ id: 2, sum: 700 }, old)],
    { key: 2 },
  ],
  [
    'comes some seconds later',
    lost,
    [listed(old), listed(old), lost, listed(old), listed({ id: 2, sum: 700 }, old)],
    { key: 2 },
  ],
  [
    'hasn’t come for so long that nobody knows whether it will',
    lost,
    [listed(old), listed({ id: 2, sum: 50 }, old)],
    { isUnknown: true },
  ],
  ['can’t be looked up', lost, [listed(old), lost], { isUnknown: true }],
  ['may be one that was there before', lost, [lost, listed(old)], { isUnknown: true }],
])('an order that %s', async (_, answer, lists, outcome) => {
  expect(await openForm(() => answer, ...lists).place()).toMatchObject(outcome)
})

test('what is sent again because nobody knows is the same order; anything else is a new one', async () => {
  let answer: Envelope = lost
  const { place, keys } = openForm(() => answer, listed(old))
  await place()
  await place()
  await place({ ...deal, legalAmount: '800' })
  answer = { code: 0, data: { id: 7 } }
  await place({ ...deal, legalAmount: '800' })
  await place({ ...deal, legalAmount: '800' })
  // The fourth order repeats the third, whose answer got lost, and keeps its key. The fifth has
  // the same fields but follows an answered order, so it gets a new one.
  const [first, second, changed, found, next] = keys()
  expect([second, found]).toEqual([first, changed])
  expect(new Set([first, changed, next]).size).toBe(3)
})

test('an order that the member knows isn’t taken for the next one, however its list writes it', async () => {
  let answer: Envelope = { code: 0, data: { id: 7 } }
  // The first order was answered with the number 7, and this row has the text '7'. It isn't in the
  // opening list, so only the comparison as text rules it out.
  const written = { id: '7', sum: 700 } as unknown as Row
  const { place } = openForm(() => answer, listed(), listed(written))
  await place()
  answer = lost
  expect(await place()).toMatchObject({ isUnknown: true })
})
