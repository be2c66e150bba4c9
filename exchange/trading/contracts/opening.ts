/*
 * Turns a member's request into an opening order: it converts the size to contracts, runs the
 * checks, works out the money to hold and hands both to the engine. The first refusal ends the
 * process before an order exists. Only the engine can tell whether the order finds a match, so its
 * result is examined once more at the end.
 */
import type { Decimal } from 'decimal.js'
import { Refusal, refuse } from '../../core/context'
import { toDecimal } from '../../money/amounts'
import type { Coupon } from '../../money/coupons'
import { balanceTooSmall } from '../../money/journal'
import { priceTolerance } from './matchingEngine'
import type { ContractMarket } from './contractMarket'
import { toContracts, costOf, maxContracts, minOf, valueOf } from './margin'
import type { Size } from './margin'
import { isOpen } from './orders'
import type { Order } from './orders'
import type { Contract, Position } from './positions'
import { setLeverage } from './settings'
import { errors } from './words'

/**
 * Without `price` this is a market order, and with `triggerPrice` it waits before it is matched.
 */
export interface OpenRequest {
  member: number
  isTrial: boolean
  contract: Contract
  isLong: boolean
  size: Size
  leverage?: number
  price?: Decimal
  triggerPrice?: Decimal
  takeProfit?: Decimal
  stopLoss?: Decimal
  coupon?: Coupon
}

export function openPosition(contractMarket: ContractMarket, request: OpenRequest): Order | Refusal {
  const { contract, isLong, leverage, price, triggerPrice, takeProfit, stopLoss, coupon } = request
  const positionPair = contractMarket.positionPairs.of(request)
  const position = isLong ? positionPair.long : positionPair.short
  const lastPrice = toDecimal(contractMarket.markets.lastPrice('contract', contract.symbol) ?? 0)
  const contracts = toContracts(request.size, price ?? lastPrice, contract)
  if (contracts < 1) return errors.size
  if (request.isTrial && !coupon) return errors.trialCoupon

  // The order matters: `??` stops at the first refusal, and the leverage must be set before
  // `checkLeverageLimit` and `requiredMoney` read it from the position pair.
  const problem =
    checkTpSl(request, price ?? lastPrice) ??
    (leverage === undefined ? undefined : setLeverage(contractMarket, positionPair, leverage)) ??
    checkLeverageLimit(position, contracts)
  if (problem) return problem
  const cost = requiredMoney(contractMarket, request, contracts, lastPrice)
  if (cost instanceof Refusal) return cost

  // A trigger above the last price waits for a rise, any other for a fall.
  const trigger = triggerPrice && { price: triggerPrice, isRise: triggerPrice.greaterThan(lastPrice) }
  const unit = contractMarket.unitOf(request)
  const newOrder = {
    position,
    isOpening: true,
    contracts,
    unit,
    price,
    trigger,
    takeProfit,
    stopLoss,
    coupon,
  }
  const order = contractMarket.engine.placeOrder(newOrder, cost)
  // An order that has ended without a single fill was not really taken, so the member gets a
  // refusal instead.
  if (isOpen(order) || order.filled) return order
  return price ? balanceTooSmall : errors.immediateLiquidation
}

/** Refuses prices that would close the position immediately. */
function checkTpSl({ isLong, takeProfit, stopLoss }: OpenRequest, price: Decimal): Refusal | undefined {
  // A target equal to the price is refused too: for a long at 100, a take-profit of 101 passes and
  // 100 does not.
  const isProfit = (target: Decimal) => (isLong ? target.greaterThan(price) : target.lessThan(price))
  const isLoss = (target: Decimal) => (isLong ? target.lessThan(price) : target.greaterThan(price))
  if (takeProfit && !isProfit(takeProfit)) return errors.takeProfit
  return stopLoss && !isLoss(stopLoss) ? errors.stopLoss : undefined
}

/** Limited to the balance if the price has just moved. */
function requiredMoney(
  contractMarket: ContractMarket,
  request: OpenRequest,
  contracts: number,
  lastPrice: Decimal,
): Decimal | Refusal {
  // With the last price at 105, a short limited to 100 is costed at 105, but a long limited to 100
  // is costed at 100.
  const { contract, isLong, price, coupon, member, isTrial } = request
  const { accounts, positionPairs } = contractMarket
  // A sale above its limit needs more margin.
  const highestPrice = price && (isLong || price.greaterThan(lastPrice)) ? price : lastPrice
  const { leverage } = positionPairs.of(request)
  const cost = costOf(valueOf(contracts, highestPrice, contract), leverage, contract)
  const money = isTrial && coupon ? coupon.remaining : accounts.spendable(member)
  // A limit near the market price counts as moving with the market.
  const isNearMarket =
    highestPrice.lessThanOrEqualTo(lastPrice.times(priceTolerance)) &&
    highestPrice.times(priceTolerance).greaterThanOrEqualTo(lastPrice)
  // At a last price of 100, limits from about 99.01 to 101 are near the market. A cost of 10,050
  // then passes with 10,000 available, since up to 10,100 is accepted, but only 10,000 is held.
  const isMoving = isNearMarket || money.lessThan(accounts.freeMoney(member))
  return cost.greaterThan(isMoving ? money.times(priceTolerance) : money)
    ? balanceTooSmall
    : minOf(cost, money)
}

/** Error 10101 contains the maximum, which the app then offers. */
function checkLeverageLimit(position: Position, contracts: number): Refusal | undefined {
  const remainVolume = maxFurtherContracts(position)
  if (contracts <= remainVolume) return undefined
  return remainVolume > 0
    ? refuse(errors.orderTooLarge.message, 10101, { remainVolume })
    : errors.positionFull
}

/** The contracts that the leverage still allows, including open orders. */
export function maxFurtherContracts({
  contracts,
  inOpeningOrders,
  positionPair: { contract, leverage },
}: Position): number {
  // If the tiers allow 500, with 300 in the position and 150 in opening orders, 50 remain. The
  // result can be negative, which `checkLeverageLimit` treats as full.
  return Math.min(contract.maxShare, maxContracts(contract.tiers, leverage) - contracts - inOpeningOrders)
}
