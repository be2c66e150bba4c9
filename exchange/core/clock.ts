import { exchangeZoneMs } from '@common/time/exchangeTime'
import { monotonicNow } from '@common/time/monotonicNow'
import { waitUntil } from '@common/time/waitUntil'

export interface Clock {
  /** Milliseconds since 1970. Never goes back. */
  now(): number
  every(milliseconds: number, run: () => void): () => void
  after(milliseconds: number, run: () => void): () => void
}

export interface ExchangeClock extends Clock {
  /** Called before each request, so that responses never contain exceeded deadlines. */
  catchUp(): void
  /** Sets the clock back to `from`, and returns to the present afterwards. `advance` moves it forward. */
  replay(from: number, happen: (advance: (milliseconds: number) => void) => void): void
}

export const hour = 3_600_000
export const day = 24 * hour

export const midnightAfter = (time: number): number =>
  (Math.floor((time + exchangeZoneMs) / day) + 1) * day - exchangeZoneMs

/** In the exchange's time zone. */
export function monthOf(time: number): number {
  const there = new Date(time + exchangeZoneMs)
  return Date.UTC(there.getUTCFullYear(), there.getUTCMonth()) - exchangeZoneMs
}

interface Timer {
  at: number
  run: () => void
}

/**
 * Runs timers in order, with `now()` returning their own time, so a machine that has slept for hours catches
 * up as if it had been awake. `onSchedule` gets the time of the next timer.
 */
function createSchedule(present: () => number, onSchedule: (next: number) => void = () => {}) {
  /** Sorted in descending order, so that the next timer is the last. */
  const timers: Timer[] = []
  let past: number | undefined
  const now = () => past ?? present()

  function runUntil(end: number): void {
    for (let next = timers.at(-1); next && next.at <= end; next = timers.at(-1)) {
      timers.pop()
      past = next.at
      next.run()
    }
  }
  function returnToPresent(): void {
    try {
      runUntil(present())
    } finally {
      past = undefined
      const next = timers.at(-1)
      if (next) onSchedule(next.at)
    }
  }

  return {
    now,
    after(milliseconds: number, run: () => void): () => void {
      const timer = { at: now() + milliseconds, run }
      let place = timers.length
      while (place && (timers[place - 1]?.at ?? 0) <= timer.at) place--
      timers.splice(place, 0, timer)
      if (past === undefined && timers.at(-1) === timer) onSchedule(timer.at)
      return () => {
        const index = timers.indexOf(timer)
        if (index >= 0) timers.splice(index, 1)
      }
    },
    catchUp(): void {
      if (past === undefined) returnToPresent()
    },
    replay(from: number, happen: (advance: (milliseconds: number) => void) => void): void {
      past = from
      happen((milliseconds) => {
        const end = Math.min(now() + milliseconds, present())
        runUntil(end)
        past = end
      })
      returnToPresent()
    },
  }
}

/** Errors in timers are reported. Timers don't keep the process alive. */
export function systemClock(report: (error: unknown) => void): ExchangeClock {
  const withErrorReport = (run: () => void) => () => {
    try {
      run()
    } catch (error) {
      report(error)
    }
  }
  let stopWaiting = () => {}
  const schedule = createSchedule(monotonicNow, (next) => {
    stopWaiting()
    stopWaiting = waitUntil(next, schedule.catchUp, (wake, time) => setTimeout(wake, time).unref())
  })
  return {
    ...schedule,
    every(milliseconds, run) {
      const timer = setInterval(withErrorReport(run), milliseconds).unref()
      return () => clearInterval(timer)
    },
    after: (milliseconds, run) => schedule.after(milliseconds, withErrorReport(run)),
  }
}

export interface ManualClock extends ExchangeClock {
  advance(milliseconds: number): void
}

export function manualClock(start = Date.UTC(2027, 0, 1)): ManualClock {
  let present = start
  const schedule = createSchedule(() => present)
  return {
    ...schedule,
    every(milliseconds, run) {
      let stop: () => void
      const scheduleNext = () =>
        void (stop = schedule.after(milliseconds, () => {
          scheduleNext()
          run()
        }))
      scheduleNext()
      return () => stop()
    },
    advance(milliseconds) {
      present += milliseconds
      schedule.catchUp()
    },
  }
}
