import type { SpotSymbol } from '@common/records/markets'
import type { OrderProblem } from '../order'
import { byQuantity, byValue, type Entry, limit, market, type SpotUnit } from './entry'
import type { OrderContext, Summary } from './summary'

export type Field = 'price' | 'amount'

export type Problem =
  OrderProblem<Field, SpotUnit> | { is: 'large'; than: string; unit: SpotUnit; field: 'amount' }

export function problemWith(
  entry: Entry,
  { quantity, value, least, most }: Summary,
  { minTurnover, maxVolume }: Pick<SpotSymbol, 'minTurnover' | 'maxVolume'>,
): Problem | undefined {
  const { side, kind, unit } = entry
  const isByValue = kind === market && unit === byValue
  const amount = isByValue ? value : quantity
  const smallest = isByValue ? Math.max(0, minTurnover) : least

  if (entry.percent && most?.isZero()) return { is: 'unaffordable' }
  const namesLeast = kind === market && side === 'BUY' && Number(smallest) > 0
  if (amount.isZero() && !namesLeast) return { is: 'missing', field: 'amount' }
  if (amount.lessThan(smallest))
    return { is: 'small', than: smallest.toString(), unit: isByValue ? byValue : byQuantity, field: 'amount' }
  if (kind !== limit) return undefined
  if (maxVolume > 0 && quantity.greaterThan(maxVolume))
    return { is: 'large', than: String(maxVolume), unit: byQuantity, field: 'amount' }
  return Number(entry.price) > 0 ? undefined : { is: 'missing', field: 'price' }
}

/** Does the balance cover the order? One that isn't known yet is left to the exchange. */
export function isCovered(
  { side }: Entry,
  { quantity, value, most }: Summary,
  { balance }: Pick<OrderContext, 'balance'>,
): boolean {
  if (!balance) return true
  if (most?.isZero()) return false
  return side === 'BUY' ? value.lessThanOrEqualTo(balance.quote) : !most || quantity.lessThanOrEqualTo(most)
}
