import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { usePageVisibility } from '../runtime/runtime'
import { SecondsTommss } from '../time/dates'
import { monotonicNow } from '../time/monotonicNow'
import { waitUntil } from '../time/waitUntil'

export interface TimeLeft {
  days: number
  hours: number
  minutes: number
  seconds: number
}

/** Rounds up to whole seconds, so that 0 means the end. */
export function timeLeft(milliseconds: number): TimeLeft {
  const seconds = Math.max(0, Math.ceil(milliseconds / 1000))
  return {
    days: Math.floor(seconds / 86_400),
    hours: Math.floor(seconds / 3600) % 24,
    minutes: Math.floor(seconds / 60) % 60,
    seconds: seconds % 60,
  }
}

export const inHours = ({ days, hours, minutes, seconds }: TimeLeft): string =>
  [days * 24 + hours, minutes, seconds].map((part) => String(part).padStart(2, '0')).join(':')

export const inMinutes = ({ days, hours, minutes, seconds }: TimeLeft): string =>
  SecondsTommss(((days * 24 + hours) * 60 + minutes) * 60 + seconds)

/**
 * Counts down by the clock, so it is right after the phone has slept. Calls `onEnd` once after each start, at once for a time
 * of 0. While the page is hidden, only the end is watched. Call it in the setup of a page or one of its components.
 */
export function useCountDown(onEnd: () => void = () => {}) {
  const { isSeen } = usePageVisibility()
  const leftMs = shallowRef(0)
  let endsAt = 0
  let cancelTimer: (() => void) | undefined

  function tick() {
    leftMs.value = Math.max(0, endsAt - monotonicNow())
    if (leftMs.value === 0) {
      cancelTimer = undefined
      return onEnd()
    }
    const nextSecondAt = endsAt - Math.ceil(leftMs.value / 1000 - 1) * 1000
    cancelTimer = waitUntil(isSeen() ? nextSecondAt : endsAt, tick)
  }

  function stop() {
    cancelTimer?.()
    cancelTimer = undefined
  }

  function start(milliseconds: number) {
    stop()
    endsAt = monotonicNow() + milliseconds
    tick()
  }

  watch(isSeen, () => {
    if (!cancelTimer) return
    cancelTimer()
    tick()
  })
  onScopeDispose(stop, true)
  return {
    left: computed(() => timeLeft(leftMs.value)),
    isRunning: computed(() => leftMs.value > 0),
    start,
    stop,
  }
}
