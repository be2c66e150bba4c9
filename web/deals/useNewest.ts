import type { Envelope } from '@common/backend/endpoint'
import { dataOf, lookFor } from '@common/asking/outcome'
import { say } from '@common/texts/say'
import { post } from '../page/bridge'

export interface Newest<Row, Key> {
  /** The member's newest orders, or bills, of this kind. */
  newest: () => Promise<Envelope<{ records: Row[] }>>
  keyOf: (row: Row) => Key
}

/**
 * Whether something has come about although its answer got lost. What the member had when the screen was opened, and what he
 * has been told of since, doesn't count.
 */
export function useNewest<Row, Key extends string | number>({ newest, keyOf }: Newest<Row, Key>) {
  let known = dataOf(newest())
  const told = new Set<Key>()

  async function look(isMeant: (row: Row) => boolean): Promise<Key | null | undefined> {
    const [before, now] = [await known, await dataOf(newest())]
    // Nobody can tell what is new who doesn't know what is old.
    if (!before) return undefined
    const old = new Set(before.records.map(keyOf))
    const found = now?.records.find((row) => !old.has(keyOf(row)) && !told.has(keyOf(row)) && isMeant(row))
    return found ? keyOf(found) : now && null
  }

  return {
    /** Is it there now? */
    has: look,
    /** Nothing when nobody can tell: what isn't there may still come. */
    async find(isMeant: (row: Row) => boolean): Promise<Key | undefined> {
      // Who leaves meanwhile hears at least that nobody knows.
      post({ action: 'lastWords', text: say('outcomeUnknown') })
      const found = await lookFor(() => look(isMeant))
      post({ action: 'lastWords', text: '' })
      return found ?? undefined
    },
    /** The member knows of this one. */
    tell: (key: Key) => void told.add(key),
    /** He knows of all that there is now. */
    tellAll: () => void (known = dataOf(newest())),
  }
}
