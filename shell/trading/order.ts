import type { Decimal } from '@common/numbers/decimal'

/** What every order comes to, whichever market it is for. A form shows it, finds problems in it, and sends it. */
export interface Sums {
  /** The typed price or, without one, the latest. */
  price: Decimal
  /** The most that is possible. Nothing while nobody can tell. */
  most?: Decimal
  /** The least that is accepted. */
  least: Decimal
}

/** The first thing that is wrong with an order. `field`: where it is put right. */
export type OrderProblem<Field extends string, Unit> =
  | { is: 'missing'; field: Field }
  /** `than` is counted in `unit`. */
  | { is: 'small'; than: string; unit: Unit; field: 'amount' }
  /** The account can't pay for it. */
  | { is: 'unaffordable' }

/** An order as it was confirmed. Prices that move on change nothing in it. */
export interface ConfirmedOrder {
  sums: Sums
  /** The coupon that pays its fee, or all of it. */
  couponNo?: string
}
