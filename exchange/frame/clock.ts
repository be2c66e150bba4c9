import { exchangeZone } from '@common/time/exchangeTime'
import { steadyNow } from '@common/time/steadyNow'
import { waitUntil } from '@common/time/waitUntil'

/** The exchange's only source of time, so that a test can turn it. */
export interface Clock {
  /** Milliseconds since 1970. */
  now(): number
  /** Runs something again and again until the returned function is called. */
  every(milliseconds: number, run: () => void): () => void
  /** Runs something once so much time has passed on this very clock: what was to be over by then is over. */
  after(milliseconds: number, run: () => void): () => void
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

/**
 * The time of this machine. What fails when its time has come is told, and the exchange goes on. No appointment keeps a
 * stopped exchange's process alive.
 */
export function systemClock(tell: (error: unknown) => void): Clock {
  const guarded = (run: () => void) => () => {
    try {
      run()
    } catch (error) {
      tell(error)
    }
  }
  const after = (milliseconds: number, run: () => void) =>
    waitUntil(steadyNow() + milliseconds, guarded(run), (ring, time) => setTimeout(ring, time).unref())
  return {
    now: () => Date.now(),
    every(milliseconds, run) {
      let stop: () => void
      const goOn = () =>
        void (stop = after(milliseconds, () => {
          goOn()
          run()
        }))
      goOn()
      return () => stop()
    },
    after,
  }
}

interface Appointment {
  at: number
  run: () => void
  again?: number
}

/** A clock that stands still until it is turned. What falls due in between runs in its order, at its time. */
export function handClock(start = Date.UTC(2027, 0, 1)): Clock & { turn(milliseconds: number): void } {
  let now = start
  const appointments = new Set<Appointment>()
  const keep = (appointment: Appointment) => {
    appointments.add(appointment)
    return () => void appointments.delete(appointment)
  }
  return {
    now: () => now,
    every: (milliseconds, run) => keep({ at: now + milliseconds, run, again: milliseconds }),
    after: (milliseconds, run) => keep({ at: now + milliseconds, run }),
    turn(milliseconds) {
      const until = now + milliseconds
      for (;;) {
        const next = [...appointments].sort((a, b) => a.at - b.at)[0]
        if (!next || next.at > until) break
        now = next.at
        if (next.again) next.at += next.again
        else appointments.delete(next)
        next.run()
      }
      now = until
    },
  }
}
