/*
 * Checks the splitting of a time and the countdown itself, with fake timers and a test page that
 * can be covered and uncovered. The countdown is created in the setup of that page, because it
 * watches the page's visibility and stops with its scope.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { timeLeft, useCountDown } from './countDown'
import { testRuntime } from '../runtime/testing'

let page: ReturnType<typeof testRuntime>
const countDown = (onEnd?: () => void) => page.setup(() => useCountDown(onEnd))

beforeEach(() => {
  vi.useFakeTimers()
  page = testRuntime()
})
afterEach(() => void vi.useRealTimers())

test('splits a time into days, hours, minutes and seconds', () => {
  expect(timeLeft(((26 * 60 + 3) * 60 + 4) * 1000)).toEqual({ days: 1, hours: 2, minutes: 3, seconds: 4 })
  expect(timeLeft(1)).toMatchObject({ seconds: 1 })
  expect(timeLeft(-5)).toMatchObject({ seconds: 0 })
})

test('counts down every second and ends once', () => {
  const onEnd = vi.fn()
  const { left, start } = countDown(onEnd)
  start(2500)
  // 2500 ms is rounded up to 3. The next tick comes after 500 ms, when exactly 2 seconds are left,
  // and the following ones a second apart.
  const seen = [left.value.seconds]
  for (let second = 0; second < 4; second++) {
    vi.advanceTimersByTime(1000)
    seen.push(left.value.seconds)
  }
  expect(seen).toEqual([3, 2, 1, 0, 0])
  expect(onEnd).toHaveBeenCalledOnce()
})

test('ends as soon as the phone wakes up after the end', () => {
  const onEnd = vi.fn()
  const { left, start } = countDown(onEnd)
  start(60_000)
  // Moves the clock without firing timers, as sleep does. The tick that was due after a second
  // then finds the end already passed.
  vi.setSystemTime(Date.now() + 90_000)
  vi.advanceTimersByTime(1000)
  expect(left.value.seconds).toBe(0)
  expect(onEnd).toHaveBeenCalledOnce()
})

test('ends at once for a time of 0, and a new start replaces the old one', () => {
  const onEnd = vi.fn()
  const { left, start } = countDown(onEnd)
  start(0)
  expect(onEnd).toHaveBeenCalledOnce()
  start(3000)
  start(10_000)
  // The replaced countdown would have ended after 3 seconds; the one call of `onEnd` still stems
  // from the start with 0.
  vi.advanceTimersByTime(4000)
  expect(left.value.seconds).toBe(6)
  expect(onEnd).toHaveBeenCalledOnce()
})

test('stops ticking while the page is covered, and still ends in time', async () => {
  const onEnd = vi.fn()
  const { left, start } = countDown(onEnd)
  start(60_000)
  page.cover()
  await nextTick()
  // The one timer left is the one for the end.
  expect(vi.getTimerCount()).toBe(1)
  vi.advanceTimersByTime(20_500)
  expect(left.value.seconds).toBe(0)
  // Still the minute from the start, though 20.5 seconds have passed: nothing ticks while covered.
  // Uncovering computes anew, and 39.5 seconds are shown as 40.
  expect(left.value.minutes).toBe(1)
  page.uncover()
  await nextTick()
  expect(left.value.seconds).toBe(40)
  page.cover()
  await nextTick()
  vi.advanceTimersByTime(39_500)
  expect(onEnd).toHaveBeenCalledOnce()
})

test('ends in time after the clock was set back', () => {
  const { left, isRunning, start } = countDown()
  start(60_000)
  vi.advanceTimersByTime(10_000)
  // An hour back on the clock must not add to the time: 20 of the 60 seconds have passed, so 40
  // are left.
  vi.setSystemTime(Date.now() - 3_600_000)
  vi.advanceTimersByTime(10_000)
  expect(left.value).toMatchObject({ minutes: 0, seconds: 40 })
  vi.advanceTimersByTime(40_000)
  expect(isRunning.value).toBe(false)
})
