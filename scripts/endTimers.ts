import { afterAll } from 'vitest'

/**
 * What a test leaves waiting ends with its file. On a busy machine it would still ring, in a world whose `window` is gone,
 * and the test that had passed would fail.
 */
const { setTimeout, setInterval, clearTimeout } = globalThis
const waiting = new Set<NodeJS.Timeout>()

function counted<Begin extends typeof setTimeout | typeof setInterval>(begin: Begin): Begin {
  const count = {
    apply(its: Begin, self: unknown, given: Parameters<Begin>) {
      const timer = Reflect.apply(its, self, given) as NodeJS.Timeout
      waiting.add(timer)
      return timer
    },
  }
  return new Proxy(begin, count)
}

globalThis.setTimeout = counted(setTimeout)
globalThis.setInterval = counted(setInterval)

afterAll(() => waiting.forEach((timer) => clearTimeout(timer)))
