import { steadyNow } from './steadyNow'

/** Timers stand still while a machine sleeps, so the clock is looked at this often. */
const maxTimerMs = 60_000

type Timer = ReturnType<typeof setTimeout>

/**
 * Does something at a moment of `steadyNow`, never before it, unless the returned function is called first.
 * Timers go by a clock of their own and may ring a little early.
 */
export function waitUntil(
  moment: number,
  act: () => void,
  startTimer: (ring: () => void, time: number) => Timer = setTimeout,
): () => void {
  let timer: Timer
  const wait = () =>
    void (timer = startTimer(
      () => (steadyNow() < moment ? wait() : act()),
      Math.min(moment - steadyNow(), maxTimerMs),
    ))
  wait()
  return () => clearTimeout(timer)
}
