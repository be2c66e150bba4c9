import { afterAll } from 'vitest'

/**
 * Ends the timers that a test file leaves open. On a busy machine they would fire after `window` is gone, and fail a test
 * that had passed.
 */
const { setTimeout, setInterval, clearTimeout } = globalThis
const openTimers = new Set<NodeJS.Timeout>()

function trackTimers<SetTimer extends typeof setTimeout | typeof setInterval>(setTimer: SetTimer): SetTimer {
  const handler = {
    apply(target: SetTimer, thisValue: unknown, values: Parameters<SetTimer>) {
      const timer = Reflect.apply(target, thisValue, values) as NodeJS.Timeout
      openTimers.add(timer)
      return timer
    },
  }
  return new Proxy(setTimer, handler)
}

globalThis.setTimeout = trackTimers(setTimeout)
globalThis.setInterval = trackTimers(setInterval)

afterAll(() => openTimers.forEach((timer) => clearTimeout(timer)))
