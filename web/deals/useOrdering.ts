import { outcomeOf } from '@common/asking/outcome'
import { type AnswerOf, type FieldsOf, succeeded } from '@common/backend/endpoint'
import type { Ordering, sendings } from '@common/backend/sendings'
import { say } from '@common/texts/say'
import { sendMoney } from '../requests/sendMoney'
import { useLanguage } from '../session/useLanguage'
import { type Newest, useNewest } from './useNewest'

type Sendings = typeof sendings

/** `isUnknown`: the app couldn't find out if there is an order, so the member has to look before he tries again. */
export type Ordered<Key, Given> =
  { key: Key; given?: Given } | { reason: string; code?: number; isUnknown: boolean }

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
 * Places orders. When an answer gets lost, the order may be there all the same: then it is looked for among the member's
 * newest.
 *
 *     const order = useOrdering({ newest: () => call(houseDesk.purchases), keyOf: ({ id }) => id })
 *     …
 *     const placed = await order({ kind: 'housePurchase', fields: deal, keyIn: ({ id }) => id, isMeant: … })
 *     if ('key' in placed) return pages.replace(ways.…({ orderId: placed.key }))
 */
export function useOrdering<Row, Key extends string | number>(list: Newest<Row, Key>) {
  const { t } = useLanguage()
  const { look, tell } = useNewest(list)

  return async function order<Kind extends Ordering>({
    kind,
    fields,
    wish,
    keyIn,
    isMeant,
  }: Order<Kind, Row, Key>): Promise<Ordered<Key, AnswerOf<Sendings[Kind]>>> {
    type Given = AnswerOf<Sendings[Kind]>
    let key: Key | undefined
    const sent = sendMoney(kind, fields, t('orderSent'), wish)
    const answer = await outcomeOf(
      sent,
      look(isMeant, (found) => (key = found)),
    )
    const given = succeeded(answer) ? (answer.data as Given | undefined) : undefined
    key ??= given && keyIn(given)
    if (key === undefined)
      return { reason: answer.msg || say('czsb'), code: answer.code, isUnknown: answer.isUnknown ?? false }
    tell(key)
    return { key, given }
  }
}
