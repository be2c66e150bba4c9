import type { OrderKind } from '@common/backend/contracts'
import { limitOrder, triggerOrder } from '../order'

/** Prices and amounts are the texts of their fields. */
export interface OrderDraft {
  isClosing: boolean
  kind: OrderKind
  /** Empty for the latest price. */
  price: string
  triggerPrice: string
  /** Uses the best price of the opposite side at the moment of the order. */
  hasBestPrice: boolean
  amount: string
  /** A percentage of the maximum instead of an amount; 0 means that the amount counts. */
  percent: number
  hasTpSl: boolean
  takeProfit: string
  stopLoss: string
}

export const emptyDraft: OrderDraft = {
  isClosing: false,
  kind: limitOrder,
  price: '',
  triggerPrice: '',
  hasBestPrice: false,
  amount: '',
  percent: 0,
  hasTpSl: false,
  takeProfit: '',
  stopLoss: '',
}

/** Positions opened by a trigger get their TP/SL later. */
export const canHaveTpSl = ({ isClosing, kind }: OrderDraft): boolean => !isClosing && kind !== triggerOrder
