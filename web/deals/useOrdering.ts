import { type Envelope, succeeded } from '@common/backend/endpoint'
import { dataOf } from '@common/outcome'
import { say } from '@common/texts/say'

interface Ordering<Row, Key> {
  /** The member's newest orders of this kind. */
  newest: () => Promise<Envelope<{ records: Row[] }>>
  keyOf: (row: Row) => Key
}

/** `isLost`: nobody could find out whether there is an order, so the member has to look before he tries again. */
export type Ordered<Key> = { key: Key } | { reason: string; isLost: boolean }

/** After so long, in ms, an order is there that was still on its way when its answer got lost. */
const pause = 1500

/**
 * Places orders, each of them once. When an answer gets lost, the order may be there all the same: then it is looked for
 * among the member's newest, those that he had when the screen was opened left out.
 *
 *     const order = useOrdering({ newest: () => call(houseDesk.purchases), keyOf: ({ id }) => id })
 *     …
 *     const placed = await order(call(houseDesk.buy, deal), ({ id }) => id, ({ money }) => Number(money) === 700)
 *     if ('key' in placed) return pages.replace(ways.…({ orderId: placed.key }))
 */
export function useOrdering<Row, Key extends string | number>({ newest, keyOf }: Ordering<Row, Key>) {
  const known = dataOf(newest())

  /** Nothing when it isn't there, undefined when nobody can tell. */
  async function find(isMeant: (row: Row) => boolean): Promise<Key | null | undefined> {
    const old = new Set((await known)?.records.map(keyOf))
    const now = await dataOf(newest())
    const found = now?.records.find((row) => !old.has(keyOf(row)) && isMeant(row))
    return found ? keyOf(found) : now && null
  }

  return async function order<Given>(
    request: Promise<Envelope<Given>>,
    keyIn: (given: Given) => Key | undefined,
    isMeant: (row: Row) => boolean,
  ): Promise<Ordered<Key>> {
    const answer = await request
    const key = succeeded(answer) && answer.data ? keyIn(answer.data) : undefined
    if (key !== undefined) return { key }
    if (!answer.isLost && !succeeded(answer)) return { reason: answer.msg || say('czsb'), isLost: false }
    let found = await find(isMeant)
    if (found === null) {
      await new Promise((resolve) => setTimeout(resolve, pause))
      found = await find(isMeant)
    }
    if (found == null)
      return found === null
        ? { reason: answer.msg || say('networkError'), isLost: false }
        : { reason: say('outcomeUnknown'), isLost: true }
    return { key: found }
  }
}
