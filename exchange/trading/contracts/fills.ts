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
  buys: boolean
  contracts: number
  /** The worst price that will do. Without it the whole order is filled, however deep that goes. */
  limit?: Decimal
  /** The most that may be spent. */
  budget?: Decimal
}

interface Taken {
  price: number
  contracts: number
}

/** Takes contracts from the orders of the other side, the best price first. */
export function take(
  offers: Iterable<BookRow>,
  contract: Contract,
  { buys, contracts, limit, budget }: Taking,
): Fill {
  const worst = limit?.toNumber() ?? (buys ? Infinity : 0)
  const taken: Taken[] = []
  let missing = contracts
  for (const { price, amount } of offers) {
    if (buys ? price > worst : price < worst) break
    const offered = Math.min(missing, Math.round(amount / contract.shareNumber))
    taken.push({ price, contracts: offered })
    missing -= offered
    if (!missing) break
  }
  // A position has to be closed even where nobody is left in the book.
  const last = taken.at(-1)
  if (last && !limit) {
    last.contracts += missing
    missing = 0
  }
  const fill = {
    contracts: contracts - missing,
    value: taken.reduce((sum, level) => sum.plus(valueOf(level.contracts, level.price, contract)), nothing),
  }
  return budget?.lessThan(fill.value) ? within(budget, fill, taken, contract) : fill
}

/** Does without the worst prices until the rest can be paid. */
function within(budget: Decimal, { contracts, value }: Fill, taken: Taken[], contract: Contract): Fill {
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
