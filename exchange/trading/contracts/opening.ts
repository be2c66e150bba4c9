import type { PositionModel } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import { refuse } from '../../frame/frame'
import type { Refusal } from '../../frame/frame'
import { exact } from '../../money/amounts'
import type { Coupon } from '../../money/coupons'
import { balanceTooSmall } from '../../money/journal'
import { patience } from './dealer'
import type { Floor } from './floor'
import { contractsIn, costOf, mostContracts, smaller, valueOf } from './margin'
import type { Size } from './margin'
import type { Order } from './orders'
import type { Contract, Position } from './positions'
import { setLeverage } from './settings'
import { no } from './wordings'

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
  const { accounts, dealer, holdings, markets } = floor
  const { contract, long, price, triggerPrice, takeProfit, stopLoss, coupon } = wish
  const last = exact(markets.lastPrice('contract', contract.symbol) ?? 0)
  const holding = holdings.of(wish.member, wish.model, contract)
  const refused = wish.leverage === undefined ? undefined : setLeverage(floor, holding, wish.leverage)
  if (refused) return refused

  const position = long ? holding.long : holding.short
  const contracts = contractsIn(wish.size, price ?? last, contract)
  if (contracts < 1) return no.size
  const expected = price ?? last
  const gains = (target: Decimal) => target.greaterThan(expected) === long && !target.equals(expected)
  if (takeProfit && !gains(takeProfit)) return no.takeProfit
  if (stopLoss && (gains(stopLoss) || stopLoss.equals(expected))) return no.stopLoss
  const room = roomFor(position)
  if (contracts > room) return room > 0 ? tooLarge(room) : no.room

  // A sale above its price brings more, and needs more margin.
  const dearest = price && (long || price.greaterThan(last)) ? price : last
  const cost = costOf(valueOf(contracts, dearest, contract), holding.leverage, contract)
  if (wish.model === 2 && !coupon) return no.trialCoupon
  const money = wish.model === 2 && coupon ? coupon.left : accounts.spendable(wish.member)
  const moving = dearest === last || money.lessThan(accounts.free(wish.member))
  if (cost.greaterThan(moving ? money.times(patience) : money)) return balanceTooSmall

  return dealer.accept(
    {
      position,
      opens: true,
      contracts,
      unit: wish.model === 2 ? 1 : floor.unitOf(wish.member),
      price,
      trigger: triggerPrice && { price: triggerPrice, rises: triggerPrice.greaterThan(last) },
      takeProfit,
      stopLoss,
      coupon,
    },
    smaller(cost, money),
  )
}

/** How many contracts the leverage still allows, open orders included. */
export function roomFor({ contracts, ordered, holding: { contract, leverage } }: Position): number {
  return Math.min(contract.maxShare, mostContracts(contract.tiers, leverage) - contracts - ordered)
}

/** The app offers to order so many instead. */
const tooLarge = (remainVolume: number) => refuse(no.large.message, 10101, { remainVolume })
