import type { OrderKind } from '@common/backend/contracts'

/** What the trader has entered to open a position or to close one. Prices and amounts are the texts in the fields. */
export interface Entry {
  closes: boolean
  kind: OrderKind
  /** Empty: the price of the moment. */
  price: string
  triggerPrice: string
  /** Takes the best price of the other side of the book, whatever it is when the order leaves. */
  takesBest: boolean
  amount: string
  /** The share of what is possible, in place of an amount; 0: the amount counts. */
  percent: number
  hasTargets: boolean
  takeProfit: string
  stopLoss: string
}

export const market = 0
const limit = 1
export const trigger = 2

export const emptyEntry: Entry = {
  closes: false,
  kind: limit,
  price: '',
  triggerPrice: '',
  takesBest: false,
  amount: '',
  percent: 0,
  hasTargets: false,
  takeProfit: '',
  stopLoss: '',
}

/** Positions that open at a trigger price get their targets later. */
export const takesTargets = ({ closes, kind }: Entry): boolean => !closes && kind !== trigger
