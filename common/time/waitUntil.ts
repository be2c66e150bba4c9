import { monotonicNow } from './monotonicNow'

/** Timers stop while a phone sleeps, so the clock is checked this often. */
const maxTimerMs = 60_000

type Timer = ReturnType<typeof setTimeout>

/** Calls `act` at a time of `monotonicNow`, never earlier although timers may fire early. */
export function waitUntil(
  time: number,
  act: () => void,
  startTimer: (onTimer: () => void, time: number) => Timer = setTimeout,
): () => void {
  let timer: Timer
  const wait = () =>
    void (timer = startTimer(
      () => (monotonicNow() < time ? wait() : act()),
      Math.min(time - monotonicNow(), maxTimerMs),
    ))
  wait()
  return () => clearTimeout(timer)
}
