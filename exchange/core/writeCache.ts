import type { Clock } from './clock'
import { hour } from './clock'

/** Identifies one write of one sender. */
export type WriteKey = readonly (string | number)[]

/**
 * Executes each write once. A repetition within an hour gets the first response, even if that is still
 * pending.
 */
export function createWriteCache<Answer>(clock: Clock) {
  /** The oldest first. */
  const cache = new Map<string, { at: number; answer: Promise<Answer> }>()

  return (key: WriteKey, write: () => Promise<Answer>): Promise<Answer> => {
    for (const [name, { at }] of cache) {
      if (clock.now() - at < hour) break
      cache.delete(name)
    }
    const name = JSON.stringify(key)
    const answer = cache.get(name)?.answer ?? write()
    if (!cache.has(name)) cache.set(name, { at: clock.now(), answer })
    return answer
  }
}
