import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { SecondsTommss } from '../time/dates'
import { waitUntil } from '../time/waitUntil'
import { usePageVisibility } from '../runtime/runtime'
import { monotonicNow } from '../time/monotonicNow'

export interface TimeLeft {
  days: number
  hours: number
  minutes: number
  seconds: number
}

/** A second that has begun still counts: "1" stands until the very end. */
export function timeLeft(milliseconds: number): TimeLeft {
  const all = Math.max(0, Math.ceil(milliseconds / 1000))
  return {
    days: Math.floor(all / 86_400),
    hours: Math.floor(all / 3600) % 24,
    minutes: Math.floor(all / 60) % 60,
    seconds: all % 60,
  }
}

/** As "09:59:59", with days counted as hours. */
export const inHours = ({ days, hours, minutes, seconds }: TimeLeft): string =>
  [days * 24 + hours, minutes, seconds].map((part) => String(part).padStart(2, '0')).join(':')

/** As "14:59", with hours counted as minutes. */
export const inMinutes = ({ days, hours, minutes, seconds }: TimeLeft): string =>
  SecondsTommss(((days * 24 + hours) * 60 + minutes) * 60 + seconds)

/**
 * Counts down by the clock, so that a phone that has slept wakes up to the right figure. `finish` is called once a
 * start, at once when there is nothing to count. The seconds rest while nobody sees them. Called in the setup of a page
 * or one of its parts.
 */
export function useCountDown(finish: () => void = () => {}) {
  const { isSeen } = usePageVisibility()
  const left = shallowRef(0)
  let end = 0
  let stopWaiting: (() => void) | undefined

  function tick() {
    left.value = Math.max(0, end - monotonicNow())
    if (left.value === 0) {
      stopWaiting = undefined
      return finish()
    }
    stopWaiting = waitUntil(isSeen() ? end - Math.ceil(left.value / 1000 - 1) * 1000 : end, tick)
  }

  function stop() {
    stopWaiting?.()
    stopWaiting = undefined
  }

  function start(milliseconds: number) {
    stop()
    end = monotonicNow() + milliseconds
    tick()
  }

  watch(isSeen, () => {
    if (!stopWaiting) return
    stopWaiting()
    tick()
  })
  onScopeDispose(stop, true)
  return {
    left: computed(() => timeLeft(left.value)),
    isRunning: computed(() => left.value > 0),
    start,
    stop,
  }
}
