import { Decimal } from 'decimal.js'
import type { Clock } from '../../frame/clock'
import { exact, nothing } from '../../money/amounts'
import { couponFor, payWith } from '../../money/coupons'
import type { Journal, Movement } from '../../money/journal'
import { contractFree, house, outside } from '../../money/purses'
import type { Purse } from '../../money/purses'
import type { Accounts } from './account'
import type { Fill } from './fills'
import { inMoney, orNothing, smaller, valueOf } from './margin'
import type { Order } from './orders'
import { pairOf } from './positions'
import type { Holding, Position } from './positions'

/** What closing some contracts of a position has brought. */
export interface Result {
  profit: Decimal
  /** The margin that they had. */
  margin: Decimal
  openPrice: Decimal
}

/** Where the margin of a holding comes from, and where it returns to. */
const sourceOf = ({ model, member }: Holding): Purse => (model === 2 ? house.marketing : contractFree(member))

/** What the member has traded for his own money. */
const turnoverOf = ({ model }: Holding, { value }: Pick<Fill, 'value'>) => (model === 2 ? undefined : value)

const feeCoupon = ({ coupon }: Order) => (coupon?.purpose === couponFor.trial ? undefined : coupon)

export type Settlement = ReturnType<typeof openSettlement>

/** All money that fills move. */
export function openSettlement(clock: Pick<Clock, 'now'>, journal: Journal, accounts: Accounts) {
  const balance = (purse: Purse) => journal.balance(purse, 'USDT')
  const move = (...movements: [Purse, Purse, Decimal, Movement[4]?][]) => {
    const refused = journal.moveAll(
      ...movements.map(([from, to, amount, reason]): Movement => [from, to, 'USDT', amount, reason]),
    )
    if (refused) throw new Error('a trade was settled with money that is not there')
  }

  /** What contracts of a position have gained, or lost. */
  function gain({ long, openPrice, holding }: Position, { contracts, value }: Fill): Decimal {
    const cost = valueOf(contracts, openPrice, holding.contract)
    return inMoney(long ? value.minus(cost) : cost.minus(value))
  }

  /** Opens contracts, or adds them. Where the price has moved on, `more` can be taken from the account. */
  function opened(order: Order, { contracts, value }: Fill, more: Decimal): void {
    const { position } = order
    const { holding } = position
    const { contract, leverage } = holding
    const fee = inMoney(value.times(contract.openFee))
    const byCoupon = payWith(feeCoupon(order), fee)
    const margin = inMoney(value.div(leverage))
    const paid = fee.minus(byCoupon)
    const lacking = orNothing(paid.plus(margin).minus(balance(order.purse)))
    move([sourceOf(holding), order.purse, smaller(lacking, more)])
    move(
      [
        order.purse,
        house.fees,
        paid,
        {
          paid: {
            kind: position.long ? 'openLong' : 'openShort',
            name: pairOf(holding),
            amount: exact(contracts),
            fee,
            coupon: order.coupon && byCoupon,
            turnover: turnoverOf(holding, { value }),
          },
        },
      ],
      [house.marketing, house.fees, byCoupon],
      [order.purse, position.purse, smaller(margin, balance(order.purse).minus(paid))],
    )
    order.fee = order.fee.plus(fee)
    order.feeByCoupon = order.feeByCoupon.plus(byCoupon)

    const all = position.contracts + contracts
    position.openPrice = position.openPrice
      .times(position.contracts)
      .plus(value.div(contract.share))
      .div(all)
      .toDecimalPlaces(contract.priceScale + 4, Decimal.ROUND_HALF_UP)
    if (!position.contracts) position.openedAt = clock.now()
    position.addedAt = clock.now()
    position.contracts = all
  }

  /** Closes contracts: their margin and what they have gained return to the account, less the fee. */
  function closed(order: Order, { contracts, value }: Fill): Result {
    const { position } = order
    const { holding, openPrice } = position
    const { contract, member } = holding
    const profit = gain(position, { contracts, value })
    const fee = inMoney(value.times(contract.closeFee))
    const byCoupon = payWith(feeCoupon(order), fee)
    const all = balance(position.purse)
    const whole = contracts === position.contracts
    const margin = whole ? all : inMoney(all.times(contracts).div(position.contracts))

    if (profit.isPositive()) move([outside.market, position.purse, profit])
    else pay(position, outside.market, profit.negated())
    pay(position, house.fees, fee.minus(byCoupon))
    move([house.marketing, house.fees, byCoupon])

    const kept = whole ? nothing : all.minus(margin)
    const back = orNothing(balance(position.purse).minus(kept))
    const bill = {
      received: {
        kind: position.long ? ('closeLong' as const) : ('closeShort' as const),
        name: pairOf(holding),
        amount: exact(contracts),
        fee,
        coupon: order.coupon && byCoupon,
        profit,
        turnover: turnoverOf(holding, { value }),
      },
    }
    // What a trial coupon has lent goes back first.
    const lent = holding.model === 2 ? smaller(back, margin) : nothing
    move(
      [position.purse, sourceOf(holding), lent],
      [position.purse, contractFree(member), back.minus(lent), bill],
    )

    order.fee = order.fee.plus(fee)
    order.feeByCoupon = order.feeByCoupon.plus(byCoupon)
    position.contracts -= contracts
    if (!position.contracts) ended(position)
    return { profit, margin, openPrice }
  }

  function ended(position: Position): void {
    position.openPrice = nothing
    spend(position)
  }

  /** A trial coupon pays for one position. */
  function spend(position: Position): void {
    for (const coupon of position.trials.splice(0)) {
      coupon.left = nothing
      coupon.inUse = false
    }
  }

  /** Takes from the position's own margin, then from the account if it stands for the position too. */
  function pay(position: Position, to: Purse, amount: Decimal): void {
    const { holding, purse } = position
    const own = smaller(amount, balance(purse))
    const shared = holding.crossed ? smaller(amount.minus(own), accounts.free(holding.member)) : nothing
    move(
      [purse, to, own],
      [contractFree(holding.member), to, shared],
      [house.insurance, to, amount.minus(own).minus(shared)],
    )
  }

  /**
   * Closes all at the mark price. An own margin is lost as a whole; a shared one pays for the loss, and to the insurance
   * what the position had to keep in reserve.
   */
  function liquidated(position: Position, last: Fill, reserve: Decimal): Result {
    const { holding, openPrice, purse } = position
    const { contract, crossed, member } = holding
    const account = contractFree(member)
    const money = () => balance(purse).plus(crossed ? balance(account) : 0)
    const margin = balance(purse)
    const before = money()

    const profit = gain(position, last)
    const fee = inMoney(last.value.times(contract.closeFee))
    if (profit.isPositive()) move([outside.market, purse, profit])
    else pay(position, outside.market, profit.negated())
    pay(position, house.fees, fee)
    pay(position, house.insurance, crossed ? smaller(money(), inMoney(reserve)) : money())

    const lost = money().minus(before)
    const bill = { kind: 'liquidation', name: pairOf(holding), amount: exact(last.contracts), fee } as const
    move([purse, account, balance(purse), { received: { ...bill, profit: lost } }])
    position.contracts = 0
    ended(position)
    return { profit: lost, margin, openPrice }
  }

  /** Funding comes from the free money first, so that it doesn't bring a position closer to its liquidation. */
  function funding({ holding, purse }: Position, owed: Decimal): void {
    const account = holding.model === 2 ? purse : contractFree(holding.member)
    const bill = { kind: 'funding', name: pairOf(holding), amount: owed.negated() } as const
    if (owed.isNegative()) return move([house.funding, account, owed.negated(), { received: bill }])
    const free = smaller(owed, balance(account))
    const own = account === purse ? nothing : smaller(owed.minus(free), balance(purse))
    move([account, house.funding, free, { paid: bill }], [purse, house.funding, own])
  }

  return {
    opened,
    closed,
    funding,
    liquidated,
    held: ({ purse }: Order): Decimal => balance(purse),
    /** Keeps money for an order. */
    hold: (order: Order, amount: Decimal) => move([sourceOf(order.position.holding), order.purse, amount]),
    /** Nobody uses an order's coupon any more, but for the one that has paid for a position. */
    freeCoupon({ coupon, filled, position }: Order): void {
      if (!coupon) return
      if (coupon.purpose !== couponFor.trial || !filled) coupon.inUse = false
      else position.trials.push(coupon)
      if (!position.contracts) spend(position)
    },
    /** Moves free money of a member to an order or a position, or back when it is less than nothing. */
    shift(member: number, purse: Purse, amount: Decimal): void {
      if (amount.isNegative()) move([purse, contractFree(member), amount.negated()])
      else move([contractFree(member), purse, amount])
    },
    /** Gives back what an order didn't need. */
    release: (order: Order) => move([order.purse, sourceOf(order.position.holding), balance(order.purse)]),
  }
}
