import type { Envelope } from '@common/backend/endpoint'
import { dataOf } from '@common/asking/outcome'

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
  const told = new Set<string>()
  /** A list may write as a text what an answer has told as a number. */
  const nameOf = (row: Row) => String(keyOf(row))

  return {
    /** A look for the one that is meant, for `outcomeOf`. `found` hears which it is. */
    look: (isMeant: (row: Row) => boolean, found?: (key: Key) => void) => async () => {
      const [before, now] = [await known, await dataOf(newest())]
      // The app can't tell what is new if it doesn't know what is old.
      if (!before || !now) return undefined
      const old = new Set(before.records.map(nameOf))
      const row = now.records.find(
        (each) => !old.has(nameOf(each)) && !told.has(nameOf(each)) && isMeant(each),
      )
      if (row) found?.(keyOf(row))
      return row !== undefined
    },
    /** The member knows of this one. */
    tell: (key: Key) => void told.add(String(key)),
    /** The member knows of all that there is now. */
    tellAll: () => void (known = dataOf(newest())),
  }
}
