import type { Clock } from './clock'
import { hour } from './clock'

/** Names one write of one caller. */
export type WriteKey = readonly (string | number)[]

/**
 * Carries out each write once. A caller who sends it again within an hour, since its answer got lost on the way, gets
 * the first answer, for which he waits if the write is still under way.
 */
export function onceOnly<Answer>(clock: Clock) {
  /** The oldest ones first. */
  const known = new Map<string, { at: number; answer: Promise<Answer> }>()

  return (key: WriteKey, write: () => Promise<Answer>): Promise<Answer> => {
    for (const [name, { at }] of known) {
      if (clock.now() - at < hour) break
      known.delete(name)
    }
    const name = JSON.stringify(key)
    const answer = known.get(name)?.answer ?? write()
    if (!known.has(name)) known.set(name, { at: clock.now(), answer })
    return answer
  }
}
