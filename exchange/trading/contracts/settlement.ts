import { Decimal } from 'decimal.js'
import type { Clock } from '../../frame/clock'
import { exact, nothing } from '../../money/amounts'
import { couponFor, payWith } from '../../money/coupons'
import type { Coupon } from '../../money/coupons'
import type { Journal } from '../../money/journal'
import { contractFree, house, outside } from '../../money/purses'
import type { Purse } from '../../money/purses'
import type { Accounts } from './account'
import type { Fill } from './fills'
import { contractMoney, openLosses } from './losses'
import { inMoney, orNothing, rounded, smaller, valueOf } from './margin'
import type { Order } from './orders'
import { pairOf } from './positions'
import type { Holding, Position } from './positions'

/** What closing some contracts of a position has brought. */
export interface Result {
  /** No more is lost than there was to lose. */
  profit: Decimal
  /** The margin that they had. */
  margin: Decimal
  openPrice: Decimal
}

/** Where the margin of a holding comes from, and where it returns to. */
const sourceOf = ({ model, member }: Holding): Purse => (model === 2 ? house.marketing : contractFree(member))

/** What the member has traded for his own money. */
const turnoverOf = ({ model }: Holding, { value }: Pick<Fill, 'value'>) => (model === 2 ? undefined : value)

/** The trial funds that a bill is about. */
const trialOf = ({ model }: Holding, coupons: readonly (Coupon | undefined)[]) =>
  model === 2 ? coupons.reduce((sum, coupon) => sum.plus(coupon?.amount ?? 0), nothing) : undefined

const feeCoupon = ({ coupon }: Order) => (coupon?.purpose === couponFor.trial ? undefined : coupon)

export type Settlement = ReturnType<typeof openSettlement>

/** All money that fills move. */
export function openSettlement(clock: Pick<Clock, 'now'>, ledger: Journal, accounts: Accounts) {
  const { balance, move } = contractMoney(ledger)
  const { charge, repay } = openLosses({ balance, move }, accounts)

  /** What contracts of a position have gained, or lost. */
  function gain({ long, openPrice, holding }: Position, { contracts, value }: Fill): Decimal {
    const cost = rounded(valueOf(contracts, openPrice, holding.contract))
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
            // Trial funds pay fees as well.
            coupon: holding.model === 2 ? fee : order.coupon && byCoupon,
            turnover: turnoverOf(holding, { value }),
            lot: value.div(contracts),
            trial: trialOf(holding, [order.coupon]),
          },
        },
      ],
      [house.marketing, house.fees, byCoupon],
      [order.purse, position.purse, smaller(margin, balance(order.purse).minus(paid))],
    )
    order.fee = order.fee.plus(fee)
    order.feeByCoupon = order.feeByCoupon.plus(byCoupon)

    const all = position.contracts + contracts
    position.openPrice = position.openPrice.times(position.contracts).plus(value.div(contract.share)).div(all)
    if (!position.contracts) position.openedAt = clock.now()
    position.addedAt = clock.now()
    position.contracts = all
  }

  /** Closes contracts: their margin and what they have gained return to the account, less the fee. */
  function closed(order: Order, { contracts, value }: Fill): Result {
    const { position } = order
    const { holding, openPrice, purse } = position
    const { contract, member, model } = holding
    const account = contractFree(member)
    const gained = gain(position, { contracts, value })
    const all = balance(purse)
    const margin =
      contracts === position.contracts ? all : inMoney(all.times(contracts).div(position.contracts))
    const kept = all.minus(margin)
    position.contracts -= contracts

    if (gained.isPositive()) move([outside.market, purse, gained])
    const lost = charge(position, outside.market, orNothing(gained.negated()), kept)
    const owed = inMoney(value.times(contract.closeFee))
    const byCoupon = payWith(feeCoupon(order), owed)
    const fee = byCoupon.plus(charge(position, house.fees, owed.minus(byCoupon), kept))
    move([house.marketing, house.fees, byCoupon])

    const back = orNothing(balance(purse).minus(kept))
    // What a trial coupon has lent goes back first.
    const lent = model === 2 ? smaller(back, margin) : nothing
    move([purse, sourceOf(holding), lent], [purse, account, back.minus(lent)])
    const profit = orNothing(gained).minus(lost).plus(repay(member))
    const bill = {
      kind: position.long ? 'closeLong' : 'closeShort',
      name: pairOf(holding),
      amount: exact(contracts),
      fee,
      coupon: model === 2 ? orNothing(fee.minus(orNothing(profit))) : order.coupon && byCoupon,
      profit,
      turnover: turnoverOf(holding, { value }),
      lot: value.div(contracts),
      trial: trialOf(holding, position.trials),
    } as const
    move([purse, account, nothing, { received: bill }])

    order.fee = order.fee.plus(fee)
    order.feeByCoupon = order.feeByCoupon.plus(byCoupon)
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
      coupon.remaining = nothing
      coupon.isInUse = false
    }
  }

  /**
   * Closes all at the mark price. An own margin is lost as a whole. A shared one pays for the loss; what the position had
   * to keep in reserve stays with the others that stand on it, or goes to the insurance with the last of them.
   */
  function liquidated(position: Position, last: Fill, reserve: Decimal, price: Decimal): Result {
    const { holding, openPrice, purse } = position
    const { contract, crossed, member } = holding
    const account = contractFree(member)
    const margin = balance(purse)
    const gained = gain(position, last)
    position.contracts = 0

    if (gained.isPositive()) move([outside.market, purse, gained])
    const lost = charge(position, outside.market, orNothing(gained.negated()))
    const fee = charge(position, house.fees, inMoney(last.value.times(contract.closeFee)))
    const left = crossed ? orNothing(balance(purse).plus(accounts.free(member))) : balance(purse)
    const isLast = !crossed || !accounts.crossed(member).length
    const fine = isLast ? smaller(left, crossed ? inMoney(reserve) : left) : nothing
    charge(position, house.insurance, fine)
    move([purse, account, balance(purse)])

    // The fee is a part of the loss: all of the margin, where it was the position's own.
    const profit = orNothing(gained).minus(lost).minus(fee).minus(fine).plus(repay(member))
    const bill = {
      kind: 'liquidation',
      name: pairOf(holding),
      amount: exact(last.contracts),
      price: price.toDecimalPlaces(contract.priceScale),
      profit,
      trial: trialOf(holding, position.trials),
    } as const
    move([purse, account, nothing, { received: bill }])
    ended(position)
    return { profit, margin, openPrice }
  }

  /** Funding comes from the free money first, so that it doesn't bring a position closer to its liquidation. */
  function funding(position: Position, owed: Decimal): void {
    const { holding, purse, trials } = position
    const isTrial = holding.model === 2
    const account = isTrial ? purse : contractFree(holding.member)
    const bill = { kind: 'funding', name: pairOf(holding), trial: trialOf(holding, trials) } as const
    if (owed.isNegative()) return move([house.funding, account, owed.negated(), { received: bill }])
    const free = isTrial ? nothing : smaller(owed, balance(account))
    move([account, house.funding, free])
    const paid = free.plus(charge(position, house.funding, owed.minus(free)))
    move([account, house.funding, nothing, { paid: { ...bill, amount: paid.negated() } }])
  }

  return {
    opened,
    closed,
    funding,
    liquidated,
    repay,
    held: ({ purse }: Order): Decimal => balance(purse),
    /** Keeps money for an order. */
    hold: (order: Order, amount: Decimal) => move([sourceOf(order.position.holding), order.purse, amount]),
    /** Nobody uses an order's coupon any more, but for the one that has paid for a position. */
    freeCoupon({ coupon, filled, position }: Order): void {
      if (!coupon) return
      if (coupon.purpose !== couponFor.trial || !filled) coupon.isInUse = false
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
