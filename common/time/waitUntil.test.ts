/*
 * Runs `waitUntil` on fake timers, which drive the clock and the timeouts together, so that weeks
 * pass at once. The tests cover timers that fire too soon, a clock that jumps ahead, and
 * cancelling.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { monotonicNow } from './monotonicNow'
import { waitUntil } from './waitUntil'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const day = 86_400_000

test.each([0, 3000, 30 * day])('never acts early when a timer of %i ms fires early', (time) => {
  const early = (onTimer: () => void, time: number) => setTimeout(onTimer, time - 1)
  const start = monotonicNow()
  const acted: number[] = []
  // `early` fires 1 ms too soon, so `waitUntil` has to wait again for the rest. The list shows
  // both when `act` ran and that it ran once.
  waitUntil(start + time, () => acted.push(monotonicNow() - start), early)
  vi.advanceTimersByTime(40 * day)
  expect(acted).toEqual([time])
})

test('acts within a minute after a sleep, during which timers stand still', () => {
  const act = vi.fn()
  waitUntil(monotonicNow() + day, act)
  vi.advanceTimersByTime(1_000)
  // This moves the date without firing a timer. The timer of one minute still has 59 s to run.
  vi.setSystemTime(Date.now() + day)
  vi.advanceTimersByTime(60_000)
  expect(act).toHaveBeenCalledOnce()
})

test('does nothing after it was cancelled', () => {
  const act = vi.fn()
  const stop = waitUntil(monotonicNow() + 30 * day, act)
  vi.advanceTimersByTime(29 * day)
  // By now the first timer has been replaced many times, so `stop` has to clear the latest one.
  stop()
  vi.advanceTimersByTime(day)
  expect(act).not.toHaveBeenCalled()
})
