/*
 * Checks the countdown and its split into units on fake timers, so that seconds pass at once and
 * the clock can be moved apart from them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { timeLeft, useCountDown } from './countDown'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('time is told in days, hours, minutes and seconds', () => {
  expect(timeLeft(((26 * 60 + 3) * 60 + 4) * 1000)).toEqual({ days: 1, hours: 2, minutes: 3, seconds: 4 })
  // A second that has begun counts as a whole one, and a negative time reads as zero.
  expect(timeLeft(1)).toMatchObject({ seconds: 1 })
  expect(timeLeft(-5)).toMatchObject({ seconds: 0 })
})

test('it counts down second by second and finishes once', () => {
  const finish = vi.fn()
  const { left, start } = useCountDown(finish)
  start(2500)
  const seen = [left.value.seconds]
  // The readings at 2500, 1500 and 500 ms round up to 3, 2 and 1; the fourth second shows that
  // zero stays zero.
  for (let second = 0; second < 4; second++) {
    vi.advanceTimersByTime(1000)
    seen.push(left.value.seconds)
  }
  expect(seen).toEqual([3, 2, 1, 0, 0])
  expect(finish).toHaveBeenCalledOnce()
})

test('a phone that slept through the end finishes as soon as it wakes', () => {
  const finish = vi.fn()
  const { left, start } = useCountDown(finish)
  start(60_000)
  // Moves the clock without running a timer, so the single tick below has to go by the clock.
  vi.setSystemTime(Date.now() + 90_000)
  vi.advanceTimersByTime(1000)
  expect(left.value.seconds).toBe(0)
  expect(finish).toHaveBeenCalledOnce()
})

test('nothing to count is over at once, and a new start replaces the old one', () => {
  const finish = vi.fn()
  const { left, start } = useCountDown(finish)
  start(0)
  expect(finish).toHaveBeenCalledOnce()
  start(3000)
  start(10_000)
  vi.advanceTimersByTime(4000)
  expect(left.value.seconds).toBe(6)
  expect(finish).toHaveBeenCalledOnce()
})
