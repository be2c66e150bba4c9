/*
 * Judges a draft together with the summary calculated from it. `findProblem` returns the first
 * thing that stops the order, while `isCovered` separately compares the order with the balance.
 * Both need a summary made from the same draft, or the limits won't fit the amounts.
 */
import type { SpotSymbol } from '@common/records/markets'
import { limitOrder, marketOrder, type OrderProblem } from '../order'
import { byQuantity, byValue, type OrderDraft, type SpotUnit } from './draft'
import type { OrderContext, Summary } from './summary'

export type Field = 'price' | 'amount'

export type Problem =
  OrderProblem<Field, SpotUnit> | { is: 'large'; limit: string; unit: SpotUnit; field: 'amount' }

export function findProblem(
  draft: OrderDraft,
  { quantity, value, minAmount, maxAmount }: Summary,
  { minTurnover, maxVolume }: Pick<SpotSymbol, 'minTurnover' | 'maxVolume'>,
): Problem | undefined {
  const { side, kind, unit } = draft
  const isByValue = kind === marketOrder && unit === byValue
  const amount = isByValue ? value : quantity
  // A limit order is measured in coins even if its amount was entered as a value.
  const requiredAmount = isByValue ? Math.max(0, minTurnover) : minAmount

  if (draft.percent && maxAmount?.isZero()) return { is: 'unaffordable' }
  // An empty market purchase is told the minimum instead of "missing": 0 falls through to the
  // comparison below.
  const showsMinimum = kind === marketOrder && side === 'BUY' && Number(requiredAmount) > 0
  if (amount.isZero() && !showsMinimum) return { is: 'missing', field: 'amount' }
  if (amount.lessThan(requiredAmount))
    return {
      is: 'small',
      limit: requiredAmount.toString(),
      unit: isByValue ? byValue : byQuantity,
      field: 'amount',
    }
  if (kind !== limitOrder) return undefined
  // A `maxVolume` of 0 means no maximum, and market orders have already returned.
  if (maxVolume > 0 && quantity.greaterThan(maxVolume))
    return { is: 'large', limit: String(maxVolume), unit: byQuantity, field: 'amount' }
  // Checked last, because the summary falls back to the last price when the field is empty.
  return Number(draft.price) > 0 ? undefined : { is: 'missing', field: 'price' }
}

/** An unknown balance is left to the exchange. */
export function isCovered(
  { side }: OrderDraft,
  { quantity, value, maxAmount }: Summary,
  { balance }: Pick<OrderContext, 'balance'>,
): boolean {
  if (!balance) return true
  if (maxAmount?.isZero()) return false
  return side === 'BUY'
    ? value.lessThanOrEqualTo(balance.quote)
    : !maxAmount || quantity.lessThanOrEqualTo(maxAmount)
}
