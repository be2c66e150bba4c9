import type { OrderKind } from '@common/backend/contracts'
import type { Side } from '@common/records/markets'

/** An order may be counted in what it is worth, in the quote coin (1), or in the coin that is traded (2). */
export type SpotUnit = 1 | 2

export const market = 0
export const limit = 1
export const byValue = 1
export const byQuantity = 2

/** What the trader has entered to buy or sell a coin. Price and amount are the texts in the fields. */
export interface Entry {
  side: Side
  kind: OrderKind
  price: string
  amount: string
  /** What `amount` is counted in. */
  unit: SpotUnit
  /** The share of what is possible, in place of an amount; 0: the amount counts. */
  percent: number
}

export const emptyEntry: Entry = {
  side: 'BUY',
  kind: limit,
  price: '',
  amount: '',
  unit: byQuantity,
  percent: 0,
}
