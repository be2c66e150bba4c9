import type { Decimal } from '@common/numbers/decimal'

/** The values of `OrderKind`. */
export const marketOrder = 0 as const
export const limitOrder = 1 as const
export const triggerOrder = 2 as const

/** The values of an order that both markets share. */
export interface OrderValues {
  /** The entered price, or else the latest one. */
  price: Decimal
  /** The maximum amount; `undefined` if unknown. */
  maxAmount?: Decimal
  /** The minimum amount. */
  minAmount: Decimal
}

/** The first problem of an order. `field` is where to correct it. */
export type OrderProblem<Field extends string, Unit> =
  | { is: 'missing'; field: Field }
  | { is: 'small'; limit: string; unit: Unit; field: 'amount' }
  /** The balance is too low. */
  | { is: 'unaffordable' }

/** An order as it was confirmed, independent of later prices. */
export interface ConfirmedOrder {
  values: OrderValues
  /** The coupon that pays the fee, or the whole trial. */
  couponNo?: string
}
