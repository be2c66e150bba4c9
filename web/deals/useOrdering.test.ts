import type { Envelope } from '@common/backend/endpoint'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import { useOrdering } from './useOrdering'

interface Row {
  id: number
  sum: number
}
const lost: Envelope<never> = { code: 500, msg: 'no line', isLost: true }
const listed = (...records: Row[]): Envelope<{ records: Row[] }> => ({ code: 0, data: { records } })

beforeEach(() => {
  testPage()
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

/** What the list says when the screen opens, and each time that it is asked afterwards. */
async function place(answer: Envelope<{ id: number }>, ...lists: Envelope<{ records: Row[] }>[]) {
  const newest = vi.fn(() => Promise.resolve(lists.length > 1 ? lists.shift() : lists[0]) as never)
  const order = useOrdering<Row, number>({ newest, keyOf: ({ id }) => id })
  const placed = order(
    Promise.resolve(answer),
    ({ id }) => id,
    ({ sum }) => sum === 700,
  )
  await vi.runAllTimersAsync()
  return placed
}

const old = { id: 1, sum: 700 }
test.each([
  ['is answered', { code: 0, data: { id: 7 } }, [listed()], { key: 7 }],
  ['is refused', { code: 1, msg: 'closed' }, [listed()], { reason: 'closed', isLost: false }],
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
    { isLost: true },
  ],
  ['can’t be looked up', lost, [listed(old), lost], { isLost: true }],
  ['may be one that was there before', lost, [lost, listed(old)], { isLost: true }],
])('an order that %s', async (_, answer, lists, outcome) => {
  expect(await place(answer, ...lists)).toMatchObject(outcome)
})
