/*
 * Tests how both clocks replay missed time: appointments run in order, each seeing its own due
 * time as `now()`, before the clock is back in the present.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { handClock, hour, systemClock } from './clock'

afterEach(() => void vi.useRealTimers())

test('what happened in the past is over, and what it left behind falls due in the present', () => {
  const clock = handClock(100_000)
  const rung: [string, number][] = []
  const ring = (name: string) => () => rung.push([name, clock.now()])
  let cancel = () => {}
  clock.relive(10_000, (turn) => {
    clock.after(5_000, ring('early'))
    clock.after(95_000, ring('late'))
    cancel = clock.after(95_000, ring('cancelled'))
    // Moves the past from 10,000 to 16,000, so 'early' rings at 15,000 and the next appointment
    // counts from 16,000: 16,000 + 3,000 = 19,000.
    turn(6_000)
    clock.after(3_000, ring('unwaited'))
  })
  expect(clock.now()).toBe(100_000)
  cancel()
  clock.turn(10_000)
  expect(rung).toEqual([
    ['early', 15_000],
    ['unwaited', 19_000],
    ['late', 105_000],
  ])
})

test('runs what was due during a sleep in order, each at its own time, before the next request', () => {
  vi.useFakeTimers()
  const clock = systemClock(() => {})
  const start = clock.now()
  const rung: [string, number][] = []
  const ring = (name: string) => () => void rung.push([name, clock.now() - start])
  clock.after(2 * hour, ring('second'))
  clock.after(hour, () => {
    ring('first')()
    clock.after(3 * hour, ring('third'))
  })
  // Moves the date without firing timers, so `catchUp` has to run all three; 'third', made at hour
  // 1, falls due at 1 + 3 = 4.
  vi.setSystemTime(Date.now() + 8 * hour)
  clock.catchUp()
  expect(rung).toEqual([
    ['first', hour],
    ['second', 2 * hour],
    ['third', 4 * hour],
  ])
  expect(clock.now() - start).toBe(8 * hour)
})
