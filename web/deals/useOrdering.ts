import { type Envelope, succeeded } from '@common/backend/endpoint'
import { say } from '@common/texts/say'
import { type Newest, useNewest } from './useNewest'

/** `isLost`: nobody could find out whether there is an order, so the member has to look before he tries again. */
export type Ordered<Key> = { key: Key } | { reason: string; isLost: boolean }

/**
 * Places orders, each of them once. When an answer gets lost, the order may be there all the same: then it is looked for
 * among the member's newest.
 *
 *     const order = useOrdering({ newest: () => call(houseDesk.purchases), keyOf: ({ id }) => id })
 *     …
 *     const placed = await order(call(houseDesk.buy, deal), ({ id }) => id, ({ money }) => Number(money) === 700)
 *     if ('key' in placed) return pages.replace(ways.…({ orderId: placed.key }))
 */
export function useOrdering<Row, Key extends string | number>(list: Newest<Row, Key>) {
  const { find, tell } = useNewest(list)
  function placed(key: Key) {
    tell(key)
    return { key }
  }

  return async function order<Given>(
    request: Promise<Envelope<Given>>,
    keyIn: (given: Given) => Key | undefined,
    isMeant: (row: Row) => boolean,
  ): Promise<Ordered<Key>> {
    const answer = await request
    const key = succeeded(answer) && answer.data ? keyIn(answer.data) : undefined
    if (key !== undefined) return placed(key)
    if (!answer.isLost && !succeeded(answer)) return { reason: answer.msg || say('czsb'), isLost: false }
    const found = await find(isMeant)
    return found === undefined ? { reason: say('outcomeUnknown'), isLost: true } : placed(found)
  }
}
