import { steadyNow } from './steadyNow'

/** Longer than this, in ms, a timer can't wait: it would ring at once. */
const longest = 2 ** 31 - 1

type Timer = ReturnType<typeof setTimeout>

/**
 * Does something at a moment of `steadyNow`, never before it, unless the returned function is called first.
 * Timers go by a clock of their own and may ring a little early: a caller who then asks if it is time would hear no.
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
      Math.min(moment - steadyNow(), longest),
    ))
  wait()
  return () => clearTimeout(timer)
}
