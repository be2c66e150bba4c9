import type { Clock } from './clock'

interface Appointment {
  at: number
  run: () => void
  /** It has been left to the present. */
  stop?: () => void
}

export interface ClockWithPast extends Clock {
  /**
   * Goes back to a moment and does what has happened since then: `turn` lets so many milliseconds pass. What falls due
   * until now runs at its time, the rest waits for the present as if it had always been there.
   */
  relive(from: number, happen: (turn: (milliseconds: number) => void) => void): void
}

/** A clock that can be set back at the start, so that an exchange that has just begun already has a history. */
export function clockWithPast(clock: Clock): ClockWithPast {
  let past: number | undefined
  const appointments = new Set<Appointment>()

  function turn(milliseconds: number): void {
    const until = Math.min((past ?? 0) + milliseconds, clock.now())
    for (;;) {
      const next = [...appointments].reduce<Appointment | undefined>(
        (first, each) => (first && first.at <= each.at ? first : each),
        undefined,
      )
      if (!next || next.at > until) break
      appointments.delete(next)
      past = Math.max(past ?? 0, next.at)
      next.run()
    }
    past = until
  }

  return {
    now: () => past ?? clock.now(),
    every: clock.every,
    after(milliseconds, run) {
      if (past === undefined) return clock.after(milliseconds, run)
      const appointment: Appointment = { at: past + milliseconds, run }
      appointments.add(appointment)
      return () => {
        appointments.delete(appointment)
        appointment.stop?.()
      }
    },
    relive(from, happen) {
      past = from
      happen(turn)
      turn(Infinity)
      past = undefined
      for (const appointment of appointments)
        appointment.stop = clock.after(Math.max(0, appointment.at - clock.now()), appointment.run)
      appointments.clear()
    },
  }
}
