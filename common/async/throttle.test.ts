/*
 * Checks with fake timers that `throttle` runs the first call at once, and then delays or drops
 * the calls during the interval.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { throttle } from './throttle'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('runs at most once an interval, and always with the latest value', () => {
  const shown: number[] = []
  const show = throttle(500, (price: number) => shown.push(price))
  for (const price of [1, 2, 3]) show(price)
  expect(shown).toEqual([1])
  vi.advanceTimersByTime(500)
  // The pending 3 has just run and started a new interval, so 4 waits until 1000 ms. At 1500 ms
  // nothing is pending, so 5 runs at once.
  show(4)
  expect(shown).toEqual([1, 3])
  vi.advanceTimersByTime(5000)
  expect(shown).toEqual([1, 3, 4])
  show(5)
  expect(shown).toEqual([1, 3, 4, 5])
})

test('can drop calls during the interval, and stops with its component', () => {
  const tap = vi.fn()
  const scope = effectScope()
  const [dropping, keeping] = scope.run(() => [throttle(150, tap, { last: false }), throttle(150, tap)]) ?? []
  dropping?.()
  dropping?.()
  vi.advanceTimersByTime(1000)
  expect(tap).toHaveBeenCalledTimes(1)
  keeping?.()
  keeping?.()
  // Clears the timer, so the second call of `keeping` never runs: the 2 calls counted are one from
  // each function.
  scope.stop()
  vi.advanceTimersByTime(1000)
  expect(tap).toHaveBeenCalledTimes(2)
})
