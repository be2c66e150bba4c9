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
  const fill = { contracts: 0, value: nothing }
  const falling = (rows[0]?.price ?? 0) > (rows.at(-1)?.price ?? 0)
  const within = (price: number) => !limit || (falling ? limit.lte(price) : limit.gte(price))

  const last = rows.at(-1)
  const all = last && !limit ? [...rows, { price: last.price, amount: Infinity }] : rows
  for (const { price, amount } of all) {
    if (fill.contracts === contracts || !within(price)) break
    const offered = Math.min(contracts - fill.contracts, Math.round(amount / contract.shareNumber))
    const payable = budget
      ?.minus(fill.value)
      .div(valueOf(1, price, contract))
      .floor()
      .toNumber()
    const taken = Math.min(offered, payable ?? offered)
    fill.contracts += taken
    fill.value = fill.value.plus(valueOf(taken, price, contract))
    if (taken < offered) break
  }
  return fill
}

/** Whole contracts at one price. */
export const fillAt = (contracts: number, price: Decimal.Value, contract: Contract): Fill => ({
  contracts,
  value: valueOf(contracts, exact(price), contract),
})
