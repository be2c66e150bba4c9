/*
 * Changes the leverage, the margin mode and the margin of a member's positions. The functions
 * share one pattern: check everything, return a refusal while nothing has changed, then move
 * money, update the pair and let the engine look at it again. Returning undefined means success,
 * also when the requested value was already set. A leverage change has to reprice open orders as
 * well as positions, while a mode change is only possible when there are neither.
 */
import type { Decimal } from 'decimal.js'
import type { Refusal } from '../../core/context'
import { zero } from '../../money/amounts'
import { balanceTooSmall } from '../../money/journal'
import type { ContractMarket } from './contractMarket'
import { costOf, initialMargin, maxContracts, atLeastZero, valueOf } from './margin'
import { remaining } from './orders'
import type { Order } from './orders'
import { sides } from './positions'
import type { PositionPair, Position } from './positions'
import { errors } from './words'

/**
 * Pairs are compared as objects, so orders must refer to the same PositionPair object that is
 * passed in.
 */
const openOrdersOf = ({ orderStore }: ContractMarket, positionPair: PositionPair): Order[] =>
  orderStore.open(positionPair.member).filter(({ position }) => position.positionPair === positionPair)

/** A lower leverage takes more margin from the account. */
export function setLeverage(
  contractMarket: ContractMarket,
  positionPair: PositionPair,
  leverage: number,
): Refusal | undefined {
  const { accounts, settlement } = contractMarket
  const { contract, member, isCross, isTrial } = positionPair
  // The integer test also stops NaN and fractions such as 2.5.
  if (!Number.isInteger(leverage) || leverage < 1 || leverage > contract.maxLeverage) return errors.leverage
  if (leverage === positionPair.leverage) return undefined

  const openings = openOrdersOf(contractMarket, positionPair).filter(({ isOpening }) => isOpening)
  const positions = sides(positionPair).filter(({ contracts }) => contracts > 0)
  if (isTrial && openings.length + positions.length) return errors.trialLeverage
  const max = maxContracts(contract.tiers, leverage)
  // Contracts still waiting in opening orders count as if they were filled: with a maximum of 100,
  // holding 80 and ordering 30 is refused.
  if (sides(positionPair).some(({ contracts, inOpeningOrders }) => contracts + inOpeningOrders > max))
    return errors.largePosition

  // Each entry is the margin needed at the new leverage minus what is held now. A position worth
  // 1,000 with a margin of 100 needs 200 at leverage 5, so 100 is added. At leverage 20 it needs
  // 50, which frees 50 in cross mode and nothing in isolated mode.
  const changes = [
    ...openings.map((order) => ({
      ledgerAccount: order.ledgerAccount,
      added: costOf(remainingValue(order), leverage, contract).minus(settlement.held(order)),
    })),
    ...positions.map((position) => {
      const added = initialMargin(position, leverage).minus(accounts.margin(position))
      // An isolated margin only shrinks when the member removes some.
      return { ledgerAccount: position.ledgerAccount, added: isCross ? added : atLeastZero(added) }
    }),
  ]
  const total = changes.reduce((sum, { added }) => sum.plus(added), zero)
  // The net sum is compared, so margin freed by one entry can pay for another.
  if (total.greaterThan(accounts.spendable(member))) return balanceTooSmall
  // Releases come first, so that they can pay for the rest.
  for (const { ledgerAccount, added } of changes.sort((a, b) => a.added.comparedTo(b.added)))
    settlement.moveMargin(member, ledgerAccount, added)
  // The leverage is stored after the money has moved and before the engine runs, so the engine
  // works with the new value.
  positionPair.leverage = leverage
  contractMarket.engine.update(positionPair.long)
  return undefined
}

/**
 * Values only the unfilled part, at the limit price or else the trigger price. An order with
 * neither counts as zero.
 */
const remainingValue = (order: Order): Decimal =>
  valueOf(remaining(order), order.price ?? order.trigger?.price ?? zero, order.position.positionPair.contract)

export function setMarginMode(
  contractMarket: ContractMarket,
  positionPair: PositionPair,
  isCross: boolean,
): Refusal | undefined {
  if (isCross === positionPair.isCross) return undefined
  if (positionPair.isTrial) return errors.trialCrossed
  // Closing orders block the change too. With nothing held or waiting, no margin has to be moved,
  // unlike in setLeverage.
  if (
    sides(positionPair).some(({ contracts }) => contracts > 0) ||
    openOrdersOf(contractMarket, positionPair).length
  )
    return errors.closeFirst
  positionPair.isCross = isCross
  contractMarket.engine.update(positionPair.long)
  return undefined
}

/** Only margin above the initial margin can be removed. */
export function adjustMargin(
  contractMarket: ContractMarket,
  position: Position,
  amount: Decimal | undefined,
  isRemoval: boolean,
): Refusal | undefined {
  const { accounts, engine, settlement } = contractMarket
  const { isCross, isTrial, member } = position.positionPair
  if (!position.contracts) return errors.position
  if (isCross || isTrial) return errors.isolatedOnly
  if (!amount) return errors.amount
  if (isRemoval) {
    // With a margin of 150 and an initial margin of 100, at most 50 can go, and less if taking it
    // out would lead to liquidation.
    const added = accounts.margin(position).minus(initialMargin(position))
    if (amount.greaterThan(added) || accounts.mustLiquidate(position, amount)) return errors.marginNeeded
  } else if (amount.greaterThan(accounts.spendable(member))) return balanceTooSmall
  // A positive amount goes from the account into the position, a negative one comes back.
  settlement.moveMargin(member, position.ledgerAccount, isRemoval ? amount.negated() : amount)
  engine.update(position)
  return undefined
}
