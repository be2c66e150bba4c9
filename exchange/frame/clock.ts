/** The exchange's only source of time, so that a test can turn it. */
export interface Clock {
  /** Milliseconds since 1970. */
  now(): number
  /** Runs something again and again until the returned function is called. */
  every(milliseconds: number, run: () => void): () => void
  after(milliseconds: number, run: () => void): () => void
}

/** No appointment keeps a stopped exchange's process alive. */
export const systemClock: Clock = {
  now: () => Date.now(),
  every(milliseconds, run) {
    const timer = setInterval(run, milliseconds).unref()
    return () => clearInterval(timer)
  },
  after(milliseconds, run) {
    const timer = setTimeout(run, milliseconds).unref()
    return () => clearTimeout(timer)
  },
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
