/*
 * Checks the rhythm of the ticker batches and that the first ticker of a pair wins within a batch.
 */
import type { Ticker } from '@common/records/markets'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createTickerBatches } from './tickerBatches'

beforeEach(() => void vi.useFakeTimers({ now: 10_000 }))
afterEach(() => void vi.useRealTimers())

test('delivers tickers at most twice a second, the first one of each pair', () => {
  const delivered: string[] = []
  const { add, flush } = createTickerBatches((list) =>
    delivered.push(list.map(({ symbol, close }) => `${symbol}${close}`).join(' ')),
  )
  const addAt = (time: number, symbol: string, close: number) => {
    vi.setSystemTime(10_000 + time)
    add({ symbol, close } as Ticker)
  }

  addAt(0, 'A', 1)
  addAt(100, 'B', 1)
  addAt(400, 'A', 2)
  addAt(500, 'C', 1)
  expect(delivered).toEqual([])
  // This ticker only triggers the delivery. It is not part of the batch that goes out but the
  // first of the next, which flush() hands over below.
  addAt(501, 'A', 3)
  expect(delivered).toEqual(['A1 B1 C1'])
  vi.advanceTimersByTime(5000)
  expect(delivered).toHaveLength(1) // batches are only delivered with a later ticker …
  flush()
  expect(delivered).toEqual(['A1 B1 C1', 'A3']) // … or by flush()
  // The interval has long passed, but flush() left the batch empty, and an empty batch is not
  // delivered.
  addAt(9000, 'A', 4)
  expect(delivered).toHaveLength(2)
})

test("keeps delivering when the phone's clock is set back", () => {
  const deliver = vi.fn()
  const { add } = createTickerBatches(deliver)
  const addTicker = () => add({ symbol: 'A' } as Ticker)
  addTicker()
  vi.setSystemTime(Date.now() - 3_600_000)
  addTicker()
  vi.advanceTimersByTime(1000)
  addTicker()
  // The first two tickers share a batch although the clock jumped between them; the third, a
  // second later, delivers it.
  expect(deliver).toHaveBeenCalledOnce()
})
