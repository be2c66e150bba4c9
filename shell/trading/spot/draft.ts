import type { OrderKind } from '@common/backend/contracts'
import type { Side } from '@common/records/markets'
import { limitOrder } from '../order'

/** An amount is a value in the quote coin (1) or a quantity of the base coin (2). */
export type SpotUnit = 1 | 2

export const byValue = 1
export const byQuantity = 2

/** Price and amount are the texts of their fields. */
export interface OrderDraft {
  side: Side
  kind: OrderKind
  price: string
  amount: string
  unit: SpotUnit
  /** A percentage of the balance instead of an amount; 0 means that the amount counts. */
  percent: number
}

export const emptyDraft: OrderDraft = {
  side: 'BUY',
  kind: limitOrder,
  price: '',
  amount: '',
  unit: byQuantity,
  percent: 0,
}
