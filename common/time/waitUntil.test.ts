import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { steadyNow } from './steadyNow'
import { waitUntil } from './waitUntil'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const day = 86_400_000

test.each([0, 3000, 30 * day])('a timer that rings early, after %i ms, is no reason to act early', (time) => {
  const early = (ring: () => void, time: number) => setTimeout(ring, time - 1)
  const start = steadyNow()
  const acted: number[] = []
  waitUntil(start + time, () => acted.push(steadyNow() - start), early)
  vi.advanceTimersByTime(40 * day)
  expect(acted).toEqual([time])
})

test('acts within a minute after a sleep, during which timers stand still', () => {
  const act = vi.fn()
  waitUntil(steadyNow() + day, act)
  vi.advanceTimersByTime(1_000)
  vi.setSystemTime(Date.now() + day)
  vi.advanceTimersByTime(60_000)
  expect(act).toHaveBeenCalledOnce()
})

test('what is called off does not happen, however often its timer has rung', () => {
  const act = vi.fn()
  const stop = waitUntil(steadyNow() + 30 * day, act)
  vi.advanceTimersByTime(29 * day)
  stop()
  vi.advanceTimersByTime(day)
  expect(act).not.toHaveBeenCalled()
})
