import type { Decimal } from '@common/numbers/decimal'

export const marketOrder = 0 as const
export const limitOrder = 1 as const
export const triggerOrder = 2 as const

export interface OrderValues {
  /** The entered price, or else the latest one. */
  price: Decimal
  maxAmount?: Decimal
  minAmount: Decimal
}

/** `field` is where to correct the problem. */
export type OrderProblem<Field extends string, Unit> =
  | { is: 'missing'; field: Field }
  | { is: 'small'; limit: string; unit: Unit; field: 'amount' }
  | { is: 'unaffordable' }

export interface ConfirmedOrder {
  values: OrderValues
  /** The coupon that pays the fee, or the whole trial. */
  couponNo?: string
}
