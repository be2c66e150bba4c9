import type { Decimal } from 'decimal.js'
import type { Refusal } from '../../frame/frame'
import { nothing } from '../../money/amounts'
import { balanceTooSmall } from '../../money/journal'
import type { Floor } from './floor'
import { costOf, inMoney, mostContracts, orNothing, valueOf } from './margin'
import { left } from './orders'
import type { Order } from './orders'
import { sides } from './positions'
import type { Holding, Position } from './positions'
import { errors } from './words'

/** The margin that a position is opened with. */
const firstMargin = ({ contracts, openPrice, holding }: Position, leverage = holding.leverage): Decimal =>
  inMoney(valueOf(contracts, openPrice, holding.contract).div(leverage))

const ordersOf = ({ books }: Floor, holding: Holding): Order[] =>
  books.open(holding.member).filter(({ position }) => position.holding === holding)

/** All positions and orders of a contract have one leverage. Less of it takes further margin from the account. */
export function setLeverage(floor: Floor, holding: Holding, leverage: number): Refusal | undefined {
  const { accounts, settlement } = floor
  const { contract, member, crossed, model } = holding
  if (!Number.isInteger(leverage) || leverage < 1 || leverage > contract.maxLeverage) return errors.leverage
  if (leverage === holding.leverage) return undefined

  const openings = ordersOf(floor, holding).filter(({ opens }) => opens)
  const positions = sides(holding).filter(({ contracts }) => contracts > 0)
  if (model === 2 && openings.length + positions.length) return errors.trialLeverage
  const max = mostContracts(contract.tiers, leverage)
  if (sides(holding).some(({ contracts, ordered }) => contracts + ordered > max)) return errors.largePosition

  const changes = [
    ...openings.map((order) => ({
      purse: order.purse,
      more: costOf(worthOf(order), leverage, contract).minus(settlement.held(order)),
    })),
    ...positions.map((position) => {
      const more = firstMargin(position, leverage).minus(accounts.margin(position))
      // An own margin stays what it is until its owner takes some out.
      return { purse: position.purse, more: crossed ? more : orNothing(more) }
    }),
  ]
  const all = changes.reduce((sum, { more }) => sum.plus(more), nothing)
  if (all.greaterThan(accounts.spendable(member))) return balanceTooSmall
  // What becomes free first can pay for the rest.
  for (const { purse, more } of changes.sort((a, b) => a.more.comparedTo(b.more)))
    settlement.shift(member, purse, more)
  holding.leverage = leverage
  floor.dealer.settled(holding.long)
  return undefined
}

/** What the rest of an order is worth at its price. */
const worthOf = (order: Order): Decimal =>
  valueOf(left(order), order.price ?? order.trigger?.price ?? nothing, order.position.holding.contract)

/** Crossed positions share the margin of the account. */
export function setMarginMode(floor: Floor, holding: Holding, crossed: boolean): Refusal | undefined {
  if (crossed === holding.crossed) return undefined
  if (holding.model === 2) return errors.trialCrossed
  if (sides(holding).some(({ contracts }) => contracts > 0) || ordersOf(floor, holding).length)
    return errors.modeNow
  holding.crossed = crossed
  floor.dealer.settled(holding.long)
  return undefined
}

/** Adds to the margin of a position, or takes from it what it was not opened with. */
export function adjustMargin(
  floor: Floor,
  position: Position,
  amount: Decimal | undefined,
  out: boolean,
): Refusal | undefined {
  const { accounts, dealer, settlement } = floor
  const { crossed, model, member } = position.holding
  if (!position.contracts) return errors.position
  if (crossed || model === 2) return errors.ownMargin
  if (!amount) return errors.amount
  if (out) {
    const added = accounts.margin(position).minus(firstMargin(position))
    if (amount.greaterThan(added) || accounts.isLost(position, amount)) return errors.marginNeeded
  } else if (amount.greaterThan(accounts.spendable(member))) return balanceTooSmall
  settlement.shift(member, position.purse, out ? amount.negated() : amount)
  dealer.settled(position)
  return undefined
}
