/*
 * Matches an order against a sorted list of offers and adds up what it got. takeOffers walks from
 * the best price until the order is full or the limit is passed, then lets fitBudget trim the
 * result from its worst end. combineFills turns the taken offers into one Fill, while createFill
 * makes one directly from a single price.
 */
import type { BookRow } from '@common/records/markets'
import type { Decimal } from 'decimal.js'
import { zero } from '../../money/amounts'
import { valueOf } from './margin'
import type { Order } from './orders'
import type { Contract } from './positions'

export interface Fill {
  contracts: number
  value: Decimal
}

export interface Offer extends BookRow {
  /** The member's order behind the offer. */
  order?: Order
}

/**
 * The contract count is lowered in place by fitBudget, so these must be fresh objects and not the
 * offers of the book.
 */
export interface TakenOffer {
  contracts: number
  price: number
  order?: Order
}

interface TakeOptions {
  isBuy: boolean
  contracts: number
  /** The worst acceptable price. Without it the whole order is filled at any price. */
  limit?: Decimal
  budget?: Decimal
}

/** The offers must be sorted by best price. */
export function takeOffers(
  offers: Iterable<Offer>,
  contract: Contract,
  { isBuy, contracts, limit, budget }: TakeOptions,
): TakenOffer[] {
  // Without a limit no price is too bad: a buy accepts up to Infinity, a sale down to 0.
  const worst = limit?.toNumber() ?? (isBuy ? Infinity : 0)
  const taken: TakenOffer[] = []
  let remaining = contracts
  for (const { price, amount, order } of offers) {
    if (isBuy ? price > worst : price < worst) break
    // Rounding absorbs floating-point errors: 0.3 / 0.1 gives 2.9999999999999996 but means 3
    // contracts. A tiny offer can round to 0; the filter at the end removes it.
    const offered = Math.min(remaining, Math.round(amount / contract.shareNumber))
    taken.push({ contracts: offered, price, order })
    remaining -= offered
    if (!remaining) break
  }
  // Closing a position must succeed even with an empty book.
  const last = taken.at(-1)
  // With a limit the rest stays unfilled, and the caller sees fewer contracts than it asked for.
  if (last && !limit && remaining) taken.push({ contracts: remaining, price: last.price })
  if (budget) fitBudget(budget, taken, contract)
  return taken.filter((offer) => offer.contracts > 0)
}

/** Drops the worst prices until the budget suffices. */
function fitBudget(budget: Decimal, taken: TakenOffer[], contract: Contract): void {
  // Take 100 contracts at 500 and 100 at 510, each of 0.001 coins: they cost 50 + 51 = 101. A
  // budget of 99.5 leaves an excess of 1.5, and 1.5 / 0.51 rounds up to 3 dropped contracts at
  // 510.
  let excess = combineFills(taken, contract).value.minus(budget)
  for (const offer of taken.toReversed()) {
    if (!excess.greaterThan(0)) return
    const contractValue = valueOf(1, offer.price, contract)
    // An offer too small to cover the excess is dropped whole, and the loop goes on to the next
    // better price.
    const dropped = Math.min(offer.contracts, excess.div(contractValue).ceil().toNumber())
    offer.contracts -= dropped
    excess = excess.minus(contractValue.times(dropped))
  }
}

export const combineFills = (taken: readonly TakenOffer[], contract: Contract): Fill => ({
  contracts: taken.reduce((sum, { contracts }) => sum + contracts, 0),
  value: taken.reduce((sum, { contracts, price }) => sum.plus(valueOf(contracts, price, contract)), zero),
})

export const createFill = (contracts: number, price: Decimal.Value, contract: Contract): Fill => ({
  contracts,
  value: valueOf(contracts, price, contract),
})
