/*
 * Checks that both clocks run overdue timers in order, with `now()` showing the time each was due.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { manualClock, hour, systemClock } from './clock'

afterEach(() => void vi.useRealTimers())

test('runs seeded timers at their own time, and pending ones in the present', () => {
  const clock = manualClock(100_000)
  const calls: [string, number][] = []
  const record = (name: string) => () => calls.push([name, clock.now()])
  let cancel = () => {}
  // Timers count from 10,000 here, so "late" is due at 105,000, after the present. "unwaited" is
  // due at 16,000 + 3,000 and runs when the replay returns to the present.
  clock.replay(10_000, (advance) => {
    clock.after(5_000, record('early'))
    clock.after(95_000, record('late'))
    cancel = clock.after(95_000, record('cancelled'))
    advance(6_000)
    clock.after(3_000, record('unwaited'))
  })
  expect(clock.now()).toBe(100_000)
  cancel()
  clock.advance(10_000)
  expect(calls).toEqual([
    ['early', 15_000],
    ['unwaited', 19_000],
    ['late', 105_000],
  ])
})

test('runs what was due during a sleep in order, each at its own time, before the next request', () => {
  vi.useFakeTimers()
  const clock = systemClock(() => {})
  const start = clock.now()
  const calls: [string, number][] = []
  const record = (name: string) => () => void calls.push([name, clock.now() - start])
  clock.after(2 * hour, record('second'))
  clock.after(hour, () => {
    record('first')()
    // Counts from the first timer's own time, 1 + 3 hours, and so still falls within the sleep.
    clock.after(3 * hour, record('third'))
  })
  // Moves the time without firing the faked timers, which leaves them to `catchUp`.
  vi.setSystemTime(Date.now() + 8 * hour)
  clock.catchUp()
  expect(calls).toEqual([
    ['first', hour],
    ['second', 2 * hour],
    ['third', 4 * hour],
  ])
  expect(clock.now() - start).toBe(8 * hour)
})
