import type { PositionModel } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import { Refusal, refuse } from '../../frame/frame'
import { exact } from '../../money/amounts'
import type { Coupon } from '../../money/coupons'
import { balanceTooSmall } from '../../money/journal'
import { leeway } from './dealer'
import type { Floor } from './floor'
import { contractsIn, costOf, mostContracts, smaller, valueOf } from './margin'
import type { Size } from './margin'
import { isOpen } from './orders'
import type { Order } from './orders'
import type { Contract, Position } from './positions'
import { setLeverage } from './settings'
import { errors } from './words'

export interface Opening {
  member: number
  model: PositionModel
  contract: Contract
  long: boolean
  size: Size
  leverage?: number
  /** None: at the market. */
  price?: Decimal
  triggerPrice?: Decimal
  takeProfit?: Decimal
  stopLoss?: Decimal
  coupon?: Coupon
}

/** Opens a position, or adds to it: at once, or when the price has come. */
export function open(floor: Floor, wish: Opening): Order | Refusal {
  const { contract, long, leverage, price, triggerPrice, takeProfit, stopLoss, coupon } = wish
  const holding = floor.holdings.of(wish.member, wish.model, contract)
  const position = long ? holding.long : holding.short
  const last = exact(floor.markets.lastPrice('contract', contract.symbol) ?? 0)
  const contracts = contractsIn(wish.size, price ?? last, contract)
  if (contracts < 1) return errors.size
  if (wish.model === 2 && !coupon) return errors.trialCoupon

  const problem =
    wrongSide(wish, price ?? last) ??
    (leverage === undefined ? undefined : setLeverage(floor, holding, leverage)) ??
    withinLeverage(position, contracts)
  if (problem) return problem
  const cost = costFor(floor, wish, contracts, last)
  if (cost instanceof Refusal) return cost

  const trigger = triggerPrice && { price: triggerPrice, rises: triggerPrice.greaterThan(last) }
  const unit = wish.model === 2 ? 1 : floor.unitOf(wish.member)
  const wanted = { position, opens: true, contracts, unit, price, trigger, takeProfit, stopLoss, coupon }
  const order = floor.dealer.accept(wanted, cost)
  if (isOpen(order) || order.filled) return order
  return price ? balanceTooSmall : errors.takers
}

/** Prices that would close the position as soon as it is open. */
function wrongSide({ long, takeProfit, stopLoss }: Opening, price: Decimal): Refusal | undefined {
  const isAhead = (target: Decimal) => (long ? target.greaterThan(price) : target.lessThan(price))
  const isBehind = (target: Decimal) => (long ? target.lessThan(price) : target.greaterThan(price))
  if (takeProfit && !isAhead(takeProfit)) return errors.takeProfit
  return stopLoss && !isBehind(stopLoss) ? errors.stopLoss : undefined
}

/** What the account has to keep for an order: all that it may cost, or all that is there when the price has just moved. */
function costFor(floor: Floor, wish: Opening, contracts: number, last: Decimal): Decimal | Refusal {
  const { contract, long, price, coupon, member, model } = wish
  const { accounts, holdings } = floor
  // A sale above its price brings more, and needs more margin.
  const dearest = price && (long || price.greaterThan(last)) ? price : last
  const { leverage } = holdings.of(member, model, contract)
  const cost = costOf(valueOf(contracts, dearest, contract), leverage, contract)
  const money = model === 2 && coupon ? coupon.remaining : accounts.spendable(member)
  // A member who takes the best price of the book sends one that has moved on, too.
  const isNearMarket =
    dearest.lessThanOrEqualTo(last.times(leeway)) && dearest.times(leeway).greaterThanOrEqualTo(last)
  const isMoving = isNearMarket || money.lessThan(accounts.free(member))
  return cost.greaterThan(isMoving ? money.times(leeway) : money) ? balanceTooSmall : smaller(cost, money)
}

/** The app offers to order so many instead. */
function withinLeverage(position: Position, contracts: number): Refusal | undefined {
  const remainVolume = roomFor(position)
  if (contracts <= remainVolume) return undefined
  return remainVolume > 0 ? refuse(errors.large.message, 10101, { remainVolume }) : errors.room
}

/** How many contracts the leverage still allows, open orders included. */
export function roomFor({ contracts, ordered, holding: { contract, leverage } }: Position): number {
  return Math.min(contract.maxShare, mostContracts(contract.tiers, leverage) - contracts - ordered)
}
