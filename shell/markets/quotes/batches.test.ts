/*
 * Checks when a batch of tickers goes out and what it holds, with a clock that the tests move by
 * hand.
 */
import type { Ticker } from '@common/records/markets'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { tickerBatches } from './batches'

beforeEach(() => void vi.useFakeTimers({ now: 10_000 }))
afterEach(() => void vi.useRealTimers())

test('tickers go out twice a second at most, with a later ticker, and of each pair the first counts', () => {
  const delivered: string[] = []
  const { take, flush } = tickerBatches((list) =>
    delivered.push(list.map(({ symbol, close }) => `${symbol}${close}`).join(' ')),
  )
  const at = (time: number, symbol: string, close: number) => {
    vi.setSystemTime(10_000 + time)
    take({ symbol, close } as Ticker)
  }

  at(0, 'A', 1)
  at(100, 'B', 1)
  at(400, 'A', 2)
  // Exactly 500 ms is not yet more than the pause, so C still joins the first batch.
  at(500, 'C', 1)
  expect(delivered).toEqual([])
  // One ms later A3 sends that batch off and opens the next. A2 is in neither, as A1 already stood
  // for its pair.
  at(501, 'A', 3)
  expect(delivered).toEqual(['A1 B1 C1'])
  vi.advanceTimersByTime(5000)
  expect(delivered).toHaveLength(1) // nothing goes out by itself …
  flush()
  expect(delivered).toEqual(['A1 B1 C1', 'A3']) // … but before the prices get old
  at(9000, 'A', 4)
  expect(delivered).toHaveLength(2)
})

test('prices go on when the clock of the phone is put back', () => {
  const deliver = vi.fn()
  const { take } = tickerBatches(deliver)
  const tell = () => take({ symbol: 'A' } as Ticker)
  tell()
  // Measured by the set-back clock, the time since the last delivery would be negative for an hour
  // and hold up every batch.
  vi.setSystemTime(Date.now() - 3_600_000)
  tell()
  vi.advanceTimersByTime(1000)
  tell()
  expect(deliver).toHaveBeenCalledOnce()
})
