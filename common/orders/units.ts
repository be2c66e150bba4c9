import type { Numeric } from '../numbers'
import { amountOrZero, createDecimal, Decimal } from '../numbers/decimal'
import type { AmountUnit, ContractOrder } from '../records/orders'
import type { Figure } from '../records/wallets'

/** One contract: so much of the coin, at this price. */
export interface Share {
  shareNumber: Numeric
  price: Decimal
}

/** Decimals of an amount in contracts, in the coin and in USDT. */
export const scaleOf = (unit: AmountUnit, shareNumber: Numeric): number =>
  unit === 1 ? 0 : unit === 2 ? createDecimal(shareNumber).decimalPlaces() : 2

const oneContract = (unit: AmountUnit, { shareNumber, price }: Share): Decimal =>
  unit === 1 ? new Decimal(1) : unit === 2 ? createDecimal(shareNumber) : price.times(shareNumber)

/** Whole contracts as an amount in the unit, cut once, at the end. */
export const inUnit = (contracts: Decimal, unit: AmountUnit, share: Share): Decimal =>
  contracts.times(oneContract(unit, share)).toDecimalPlaces(scaleOf(unit, share.shareNumber))

/**
 * The whole contracts that an amount means. Amounts are shown without the digits behind their last decimal, so one that
 * lacks only those to a further contract means that one too.
 */
export function contractsIn(amount: Decimal, unit: AmountUnit, share: Share): Decimal {
  const one = oneContract(unit, share)
  if (!one.isPositive() || one.isZero()) return new Decimal(0)
  const whole = amount.div(one).floor()
  return inUnit(whole.plus(1), unit, share).lessThanOrEqualTo(amount) ? whole.plus(1) : whole
}

/**
 * An amount as it is sent. The digits behind its last decimal aren't shown, but an exchange that counts the whole contracts
 * in it would find one less without them.
 */
export const inFull = (amount: Decimal, contracts: Decimal, unit: AmountUnit, share: Share): Decimal =>
  amount.equals(inUnit(contracts, unit, share)) ? contracts.times(oneContract(unit, share)) : amount

/** Coins come in whole contracts. What an amount of them would have to be a multiple of, if it isn't one. */
export const missedStep = (amount: Decimal, unit: AmountUnit, shareNumber: Numeric): string | undefined =>
  unit === 2 && !amount.mod(shareNumber).isZero() ? createDecimal(shareNumber).toFixed() : undefined

/** The smallest order that is surely enough. */
export const leastIn = (unit: AmountUnit, share: Share): Decimal =>
  oneContract(unit, share).toDecimalPlaces(scaleOf(unit, share.shareNumber), Decimal.ROUND_UP)

/** What an order was filled at, on average. Until then it counts at the price that it waits for. */
const priceOf = ({ tradedPrice, entrustPrice, triggerPrice }: ContractOrder) =>
  [tradedPrice, entrustPrice, triggerPrice].find((price) => Number(price) > 0)

/** A part of an order in the unit that its owner counts in. In USDT there is none before the order has a price. */
export function countedIn(order: ContractOrder, contracts: Figure): Decimal | undefined {
  const { unitType, shareNumber = 0 } = order
  const price = priceOf(order)
  if ((unitType === 3 && price === undefined) || (unitType !== 1 && !Number(shareNumber))) return undefined
  return inUnit(amountOrZero(contracts), unitType, { shareNumber, price: amountOrZero(price) })
}
