import type { BookRow } from '@common/records/markets'
import type { Decimal } from 'decimal.js'
import { exact, nothing } from '../../money/amounts'
import { valueOf } from './margin'
import type { Contract } from './positions'

/** Contracts that changed hands, and what they were worth together. */
export interface Fill {
  contracts: number
  value: Decimal
}

interface Taking {
  contracts: number
  /** The worst price that will do. Without it the whole order is filled, if need be behind the orders that are shown. */
  limit?: Decimal
  /** The most that may be spent. */
  budget?: Decimal
}

/** Takes contracts from one side of the order book, the best price first. */
export function take(
  rows: readonly BookRow[],
  contract: Contract,
  { contracts, limit, budget }: Taking,
): Fill {
  const falling = (rows[0]?.price ?? 0) > (rows.at(-1)?.price ?? 0)
  const last = rows.at(-1)
  const all = last && !limit ? [...rows, { price: last.price, amount: Infinity }] : rows
  const worst = limit?.toNumber() ?? (falling ? 0 : Infinity)
  const taken: { price: number; contracts: number }[] = []
  let missing = contracts
  for (const { price, amount } of all) {
    if (!missing || (falling ? price < worst : price > worst)) break
    const offered = Math.min(missing, Math.round(amount / contract.shareNumber))
    taken.push({ price, contracts: offered })
    missing -= offered
  }
  const fill = {
    contracts: contracts - missing,
    value: taken.reduce((sum, level) => sum.plus(valueOf(level.contracts, level.price, contract)), nothing),
  }
  return budget?.lessThan(fill.value) ? within(budget, fill, taken, contract) : fill
}

/** Does without the worst prices until the rest can be paid. */
function within(
  budget: Decimal,
  { contracts, value }: Fill,
  taken: { price: number; contracts: number }[],
  contract: Contract,
): Fill {
  for (const level of taken.toReversed()) {
    const one = valueOf(1, level.price, contract)
    const over = value.minus(budget).div(one).ceil().toNumber()
    const less = Math.max(0, Math.min(level.contracts, over))
    contracts -= less
    value = value.minus(one.times(less))
  }
  return { contracts, value }
}

/** Whole contracts at one price. */
export const fillAt = (contracts: number, price: Decimal.Value, contract: Contract): Fill => ({
  contracts,
  value: valueOf(contracts, exact(price), contract),
})
