import { steadyNow } from './steadyNow'

/** Timers stop while a phone sleeps, so the clock is checked this often. */
const maxTimerMs = 60_000

type Timer = ReturnType<typeof setTimeout>

/** Calls `act` at a time of `steadyNow`, never earlier although timers may fire early. Returns a function that cancels it. */
export function waitUntil(
  time: number,
  act: () => void,
  startTimer: (onTimer: () => void, time: number) => Timer = setTimeout,
): () => void {
  let timer: Timer
  const wait = () =>
    void (timer = startTimer(
      () => (steadyNow() < time ? wait() : act()),
      Math.min(time - steadyNow(), maxTimerMs),
    ))
  wait()
  return () => clearTimeout(timer)
}
