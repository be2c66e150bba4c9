import type { BookRow } from '@common/records/markets'
import type { Decimal } from 'decimal.js'
import { nothing } from '../../money/amounts'
import { valueOf } from './margin'
import type { Order } from './orders'
import type { Contract } from './positions'

/** Contracts that changed hands, and what they were worth together. */
export interface Fill {
  contracts: number
  value: Decimal
}

export interface Offer extends BookRow {
  /** The member's order that it is. */
  by?: Order
}

/** Contracts taken from one offer. */
export interface Taken {
  contracts: number
  price: number
  by?: Order
}

interface Taking {
  buys: boolean
  contracts: number
  /** The worst price that will do. Without it the whole order is filled, however deep that goes. */
  limit?: Decimal
  /** The most that may be spent. */
  budget?: Decimal
}

/** Takes contracts from the orders of the other side, which come with the best price first. */
export function take(
  offers: Iterable<Offer>,
  contract: Contract,
  { buys, contracts, limit, budget }: Taking,
): Taken[] {
  const worst = limit?.toNumber() ?? (buys ? Infinity : 0)
  const taken: Taken[] = []
  let missing = contracts
  for (const { price, amount, by } of offers) {
    if (buys ? price > worst : price < worst) break
    const offered = Math.min(missing, Math.round(amount / contract.shareNumber))
    taken.push({ contracts: offered, price, by })
    missing -= offered
    if (!missing) break
  }
  // A position has to be closed even where nobody is left in the book.
  const last = taken.at(-1)
  if (last && !limit && missing) taken.push({ contracts: missing, price: last.price })
  if (budget) spareFor(budget, taken, contract)
  return taken.filter((each) => each.contracts > 0)
}

/** Does without the worst prices until the rest can be paid. */
function spareFor(budget: Decimal, taken: Taken[], contract: Contract): void {
  let over = allOf(taken, contract).value.minus(budget)
  for (const each of taken.toReversed()) {
    if (!over.greaterThan(0)) return
    const one = valueOf(1, each.price, contract)
    const less = Math.min(each.contracts, over.div(one).ceil().toNumber())
    each.contracts -= less
    over = over.minus(one.times(less))
  }
}

/** As one fill. */
export const allOf = (taken: readonly Taken[], contract: Contract): Fill => ({
  contracts: taken.reduce((sum, { contracts }) => sum + contracts, 0),
  value: taken.reduce((sum, { contracts, price }) => sum.plus(valueOf(contracts, price, contract)), nothing),
})

/** Whole contracts at one price. */
export const fillAt = (contracts: number, price: Decimal.Value, contract: Contract): Fill => ({
  contracts,
  value: valueOf(contracts, price, contract),
})
