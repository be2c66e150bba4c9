import { exchangeZone } from '@common/time/exchangeTime'
import { steadyNow } from '@common/time/steadyNow'
import { waitUntil } from '@common/time/waitUntil'

/** What an area sees of the exchange's only clock. */
export interface Clock {
  /** Milliseconds since 1970. Never goes back. */
  now(): number
  /** Runs something again and again until the returned function is called. */
  every(milliseconds: number, run: () => void): () => void
  /** Runs something once, when `now()` has reached that time. */
  after(milliseconds: number, run: () => void): () => void
}

export interface ExchangeClock extends Clock {
  /** Runs everything that is due. Called before each request, so that no deadline is ever seen to be exceeded. */
  catchUp(): void
  /**
   * Sets the clock back and returns to the present: `turn` lets so many milliseconds pass. Gives an exchange that has
   * just started a history.
   */
  relive(from: number, happen: (turn: (milliseconds: number) => void) => void): void
}

export const hour = 3_600_000
export const day = 24 * hour

export const midnightAfter = (time: number): number =>
  (Math.floor((time + exchangeZone) / day) + 1) * day - exchangeZone

/** The first moment of the exchange's month. */
export function monthOf(time: number): number {
  const there = new Date(time + exchangeZone)
  return Date.UTC(there.getUTCFullYear(), there.getUTCMonth()) - exchangeZone
}

interface Appointment {
  at: number
  run: () => void
}

/**
 * Runs appointments in order, and each at its own time by `now()`: a machine that has slept for hours catches up as if
 * it had been awake. `scheduleStep` gets the time of the next one.
 */
function createSchedule(present: () => number, expect: (next: number) => void = () => {}) {
  /** The next one is the last. */
  const appointments: Appointment[] = []
  let past: number | undefined
  const now = () => past ?? present()

  function runUntil(end: number): void {
    for (let next = appointments.at(-1); next && next.at <= end; next = appointments.at(-1)) {
      appointments.pop()
      past = next.at
      next.run()
    }
  }
  function returnToPresent(): void {
    try {
      runUntil(present())
    } finally {
      past = undefined
      const next = appointments.at(-1)
      if (next) expect(next.at)
    }
  }

  return {
    now,
    after(milliseconds: number, run: () => void): () => void {
      const appointment = { at: now() + milliseconds, run }
      let place = appointments.length
      while (place && (appointments[place - 1]?.at ?? 0) <= appointment.at) place--
      appointments.splice(place, 0, appointment)
      if (past === undefined && appointments.at(-1) === appointment) expect(appointment.at)
      return () => {
        const index = appointments.indexOf(appointment)
        if (index >= 0) appointments.splice(index, 1)
      }
    },
    catchUp(): void {
      if (past === undefined) returnToPresent()
    },
    relive(from: number, happen: (turn: (milliseconds: number) => void) => void): void {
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

/** The time of this machine. Errors of appointments are reported. None of them keeps a stopped exchange's process alive. */
export function systemClock(report: (error: unknown) => void): ExchangeClock {
  const guarded = (run: () => void) => () => {
    try {
      run()
    } catch (error) {
      report(error)
    }
  }
  let stopWaiting = () => {}
  const schedule = createSchedule(steadyNow, (next) => {
    stopWaiting()
    stopWaiting = waitUntil(next, schedule.catchUp, (ring, time) => setTimeout(ring, time).unref())
  })
  return {
    ...schedule,
    every(milliseconds, run) {
      const timer = setInterval(guarded(run), milliseconds).unref()
      return () => clearInterval(timer)
    },
    after: (milliseconds, run) => schedule.after(milliseconds, guarded(run)),
  }
}

export interface HandClock extends ExchangeClock {
  turn(milliseconds: number): void
}

/** A clock that stands still until it is turned. */
export function handClock(start = Date.UTC(2027, 0, 1)): HandClock {
  let present = start
  const schedule = createSchedule(() => present)
  return {
    ...schedule,
    every(milliseconds, run) {
      let stop: () => void
      const goOn = () =>
        void (stop = schedule.after(milliseconds, () => {
          goOn()
          run()
        }))
      goOn()
      return () => stop()
    },
    turn(milliseconds) {
      present += milliseconds
      schedule.catchUp()
    },
  }
}
