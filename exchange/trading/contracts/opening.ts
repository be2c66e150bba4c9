import type { PositionModel } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import { Refusal, refuse } from '../../core/context'
import { toDecimal } from '../../money/amounts'
import type { Coupon } from '../../money/coupons'
import { balanceTooSmall } from '../../money/journal'
import { priceTolerance } from './dealer'
import type { ContractMarket } from './contractMarket'
import { toContracts, costOf, maxContracts, minOf, valueOf } from './margin'
import type { Size } from './margin'
import { isOpen } from './orders'
import type { Order } from './orders'
import type { Contract, Position } from './positions'
import { setLeverage } from './settings'
import { errors } from './words'

export interface OpenRequest {
  member: number
  model: PositionModel
  contract: Contract
  isLong: boolean
  size: Size
  leverage?: number
  /** Missing for a market order. */
  price?: Decimal
  triggerPrice?: Decimal
  takeProfit?: Decimal
  stopLoss?: Decimal
  coupon?: Coupon
}

/** Opens a position or adds to it, now or at a price. */
export function openPosition(contractMarket: ContractMarket, request: OpenRequest): Order | Refusal {
  const { contract, isLong, leverage, price, triggerPrice, takeProfit, stopLoss, coupon } = request
  const positionPair = contractMarket.positionPairs.of(request.member, request.model, contract)
  const position = isLong ? positionPair.long : positionPair.short
  const last = toDecimal(contractMarket.markets.lastPrice('contract', contract.symbol) ?? 0)
  const contracts = toContracts(request.size, price ?? last, contract)
  if (contracts < 1) return errors.size
  if (request.model === 2 && !coupon) return errors.trialCoupon

  const problem =
    checkExitPrices(request, price ?? last) ??
    (leverage === undefined ? undefined : setLeverage(contractMarket, positionPair, leverage)) ??
    checkLeverageLimit(position, contracts)
  if (problem) return problem
  const cost = requiredMoney(contractMarket, request, contracts, last)
  if (cost instanceof Refusal) return cost

  const trigger = triggerPrice && { price: triggerPrice, isRise: triggerPrice.greaterThan(last) }
  const unit = request.model === 2 ? 1 : contractMarket.unitOf(request.member)
  const wanted = { position, isOpening: true, contracts, unit, price, trigger, takeProfit, stopLoss, coupon }
  const order = contractMarket.dealer.placeOrder(wanted, cost)
  if (isOpen(order) || order.filled) return order
  return price ? balanceTooSmall : errors.immediateLiquidation
}

/** Refuses prices that would close the position immediately. */
function checkExitPrices({ isLong, takeProfit, stopLoss }: OpenRequest, price: Decimal): Refusal | undefined {
  const isAhead = (target: Decimal) => (isLong ? target.greaterThan(price) : target.lessThan(price))
  const isBehind = (target: Decimal) => (isLong ? target.lessThan(price) : target.greaterThan(price))
  if (takeProfit && !isAhead(takeProfit)) return errors.takeProfit
  return stopLoss && !isBehind(stopLoss) ? errors.stopLoss : undefined
}

/** The money to hold for an order, limited to the balance if the price has just moved. */
function requiredMoney(
  contractMarket: ContractMarket,
  request: OpenRequest,
  contracts: number,
  last: Decimal,
): Decimal | Refusal {
  const { contract, isLong, price, coupon, member, model } = request
  const { accounts, positionPairs } = contractMarket
  // A sale above its limit needs more margin.
  const dearest = price && (isLong || price.greaterThan(last)) ? price : last
  const { leverage } = positionPairs.of(member, model, contract)
  const cost = costOf(valueOf(contracts, dearest, contract), leverage, contract)
  const money = model === 2 && coupon ? coupon.remaining : accounts.spendable(member)
  // A limit near the market price counts as moving with the market.
  const isNearMarket =
    dearest.lessThanOrEqualTo(last.times(priceTolerance)) &&
    dearest.times(priceTolerance).greaterThanOrEqualTo(last)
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
  return Math.min(contract.maxShare, maxContracts(contract.tiers, leverage) - contracts - inOpeningOrders)
}
