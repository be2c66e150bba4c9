import { type AnswerOf, type FieldsOf, succeeded } from '@common/backend/endpoint'
import type { Ordering, sendings } from '@common/backend/sendings'
import { say } from '@common/texts/say'
import { sendMoney } from '../requests/sendMoney'
import { useLanguage } from '../session/useLanguage'
import { orderKeys } from './orderKeys'
import { type Newest, useNewest } from './useNewest'

type Sendings = typeof sendings

/** `isLost`: nobody could find out whether there is an order, so the member has to look before he tries again. */
export type Ordered<Key, Given> =
  { key: Key; given?: Given } | { reason: string; code?: number; isLost: boolean }

interface Order<Kind extends Ordering, Row, Key> {
  kind: Kind
  fields: FieldsOf<Sendings[Kind]>
  /** What the member has chosen and typed, where the fields follow the price as well. */
  wish?: unknown
  keyIn: (given: AnswerOf<Sendings[Kind]>) => Key | undefined
  /** Finds it in the list. */
  isMeant: (row: Row) => boolean
}

/**
 * Places orders, each of them once. When an answer gets lost, the order may be there all the same: then it is looked for
 * among the member's newest. As long as nobody knows, the same wish is the same order, however often it is sent.
 *
 *     const order = useOrdering({ newest: () => call(houseDesk.purchases), keyOf: ({ id }) => id })
 *     …
 *     const placed = await order({ kind: 'housePurchase', fields: deal, keyIn: ({ id }) => id, isMeant: … })
 *     if ('key' in placed) return pages.replace(ways.…({ orderId: placed.key }))
 */
export function useOrdering<Row, Key extends string | number>(list: Newest<Row, Key>) {
  const { t } = useLanguage()
  const { has, find, tell } = useNewest(list)
  const { keyFor, settle } = orderKeys()

  return async function order<Kind extends Ordering>({
    kind,
    fields,
    wish = fields,
    keyIn,
    isMeant,
  }: Order<Kind, Row, Key>): Promise<Ordered<Key, AnswerOf<Sendings[Kind]>>> {
    type Given = AnswerOf<Sendings[Kind]>
    function placed(key: Key, given?: Given) {
      tell(key)
      settle()
      return { key, given }
    }

    const name = keyFor([kind, wish])
    const there = name.isAgain ? await has(isMeant) : undefined
    if (there) return placed(there)

    const answer = await sendMoney(kind, fields, t('orderSent'), name.key)
    const given = succeeded(answer) ? (answer.data as Given) : undefined
    const key = given && keyIn(given)
    if (key !== undefined) return placed(key, given)
    if (!answer.isLost && !succeeded(answer)) {
      settle()
      return { reason: answer.msg || say('czsb'), code: answer.code, isLost: false }
    }

    const found = await find(isMeant)
    return found === undefined ? { reason: say('outcomeUnknown'), isLost: true } : placed(found)
  }
}
