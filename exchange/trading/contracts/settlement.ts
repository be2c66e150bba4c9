/*
 * Turns fills of contract orders into USDT movements between ledger accounts, and updates the
 * order and position to match. Funds for an order are held on the order's own account; an opening
 * fill takes fee and margin from there, and release gives back the rest. Closing, liquidation and
 * funding work on the position's account: gains come in from the market account, while losses and
 * fees go out through charge. Trial positions draw on the marketing account instead of the
 * member's contract account. Later steps read balances that earlier moves have changed, so the
 * order of the moves matters.
 */
import { Decimal } from 'decimal.js'
import type { Clock } from '../../core/clock'
import { toDecimal, zero } from '../../money/amounts'
import { couponFor, payWith } from '../../money/coupons'
import type { Coupon } from '../../money/coupons'
import type { Ledger } from '../../money/journal'
import { contractFree, house, outside } from '../../money/ledgerAccounts'
import type { LedgerAccount } from '../../money/ledgerAccounts'
import type { Accounts } from './account'
import type { Fill } from './fills'
import { usdtLedger, createLosses } from './losses'
import { toMoney, atLeastZero, roundValue, minOf, valueOf } from './margin'
import type { Order } from './orders'
import { pairOf } from './positions'
import type { PositionPair, Position } from './positions'

export interface CloseResult {
  /** A loss is limited to what the member could pay. */
  profit: Decimal
  margin: Decimal
  openPrice: Decimal
}

/**
 * Where margin comes from and where it goes back to. Holding, opening, closing and releasing all
 * use this one choice, so trial funds return to marketing and don't become the member's money.
 */
const sourceOf = ({ isTrial, member }: PositionPair): LedgerAccount =>
  isTrial ? house.marketing : contractFree(member)

const turnoverOf = ({ isTrial }: PositionPair, { value }: Pick<Fill, 'value'>) =>
  isTrial ? undefined : value

const trialOf = ({ isTrial }: PositionPair, coupons: readonly (Coupon | undefined)[]) =>
  isTrial ? coupons.reduce((sum, coupon) => sum.plus(coupon?.amount ?? 0), zero) : undefined

/**
 * A trial coupon funds the margin, so it must not be spent a second time as a discount on the fee.
 */
const feeCoupon = ({ coupon }: Order) => (coupon?.purpose === couponFor.trial ? undefined : coupon)

export type Settlement = ReturnType<typeof createSettlement>

export function createSettlement(clock: Pick<Clock, 'now'>, ledger: Ledger, accounts: Accounts) {
  const { balance, move } = usdtLedger(ledger)
  const { charge, repay } = createLosses({ balance, move }, accounts)

  // The result is signed: with a cost of 100 and a fill worth 110, a long position gains 10 and a
  // short one loses 10. It uses the average open price, so it has to be called before that price
  // is reset.
  function profitOf({ isLong, openPrice, positionPair }: Position, { contracts, value }: Fill): Decimal {
    const cost = roundValue(valueOf(contracts, openPrice, positionPair.contract))
    return toMoney(isLong ? value.minus(cost) : cost.minus(value))
  }

  /** `extraFunds` pay the rest if the price has moved. */
  function settleOpening(order: Order, { contracts, value }: Fill, extraFunds: Decimal): void {
    const { position } = order
    const { positionPair } = position
    const { contract, leverage } = positionPair
    const fee = toMoney(value.times(contract.openFee))
    const byCoupon = payWith(feeCoupon(order), fee)
    const margin = toMoney(value.div(leverage))
    const paid = fee.minus(byCoupon)
    const lacking = atLeastZero(paid.plus(margin).minus(balance(order.ledgerAccount)))
    // Tops up the order's account by what is missing, as far as the extra funds go. With 98 held,
    // 1 to pay in fees and a margin of 100, 3 are lacking; if the extra funds are 2, the account
    // comes to 100 and the position gets a margin of 99.
    move([sourceOf(positionPair), order.ledgerAccount, minOf(lacking, extraFunds)])
    // The amounts of this batch are worked out before any of it is moved. The balance in the last
    // entry therefore still contains the fee, which has to be subtracted there.
    move(
      [
        order.ledgerAccount,
        house.fees,
        paid,
        {
          paid: {
            kind: position.isLong ? 'openLong' : 'openShort',
            name: pairOf(positionPair),
            amount: toDecimal(contracts),
            fee,
            // Trial funds also pay the fee.
            coupon: positionPair.isTrial ? fee : order.coupon && byCoupon,
            turnover: turnoverOf(positionPair, { value }),
            lot: value.div(contracts),
            trial: trialOf(positionPair, [order.coupon]),
          },
        },
      ],
      [house.marketing, house.fees, byCoupon],
      [order.ledgerAccount, position.ledgerAccount, minOf(margin, balance(order.ledgerAccount).minus(paid))],
    )
    order.fee = order.fee.plus(fee)
    order.feeByCoupon = order.feeByCoupon.plus(byCoupon)

    const total = position.contracts + contracts
    // The average weighted by contracts, where value divided by the contract size stands for price
    // times contracts. Holding 2 at 100 and adding 3 at 110 gives (200 + 330) / 5 = 106. It needs
    // the old number of contracts, which is replaced further down.
    position.openPrice = position.openPrice
      .times(position.contracts)
      .plus(value.div(contract.size))
      .div(total)
    // Zero contracts means that this fill opens the position; later fills change addedAt but leave
    // openedAt alone.
    if (!position.contracts) position.openedAt = clock.now()
    position.addedAt = clock.now()
    position.contracts = total
  }

  function settleClosing(order: Order, { contracts, value }: Fill): CloseResult {
    const { position } = order
    const { positionPair, openPrice, ledgerAccount } = position
    const { contract, member, isTrial } = positionPair
    const account = contractFree(member)
    const gained = profitOf(position, { contracts, value })
    const totalMargin = balance(ledgerAccount)
    // Closing everything takes the whole margin, so rounding leaves nothing behind. Closing 3 of
    // 10 contracts with a margin of 100 takes 30 and keeps 70. This has to be worked out before
    // the contracts are reduced.
    const margin =
      contracts === position.contracts
        ? totalMargin
        : toMoney(totalMargin.times(contracts).div(position.contracts))
    const keptMargin = totalMargin.minus(margin)
    position.contracts -= contracts

    if (gained.isPositive()) move([outside.market, ledgerAccount, gained])
    const lost = charge(position, outside.market, atLeastZero(gained.negated()), keptMargin)
    const owed = toMoney(value.times(contract.closeFee))
    const byCoupon = payWith(feeCoupon(order), owed)
    const fee = byCoupon.plus(charge(position, house.fees, owed.minus(byCoupon), keptMargin))
    move([house.marketing, house.fees, byCoupon])

    const returned = atLeastZero(balance(ledgerAccount).minus(keptMargin))
    // The coupon's funds are returned first.
    const couponFunds = isTrial ? minOf(returned, margin) : zero
    // Trial funds go back up to the margin of the closed part, and what exceeds it belongs to the
    // member: if 69 come back on a margin of 50, marketing gets 50 and the member 19.
    move(
      [ledgerAccount, sourceOf(positionPair), couponFunds],
      [ledgerAccount, account, returned.minus(couponFunds)],
    )
    const profit = atLeastZero(gained).minus(lost).plus(repay(member))
    // For a trial position, coupon is the part of the fee that the profit doesn't cover: a fee of
    // 3 with a profit of 2 gives 1, and with a loss it is the full 3. The profit itself is stated
    // before the fee, which has its own field.
    const bill = {
      kind: position.isLong ? 'closeLong' : 'closeShort',
      name: pairOf(positionPair),
      amount: toDecimal(contracts),
      fee,
      coupon: isTrial ? atLeastZero(fee.minus(atLeastZero(profit))) : order.coupon && byCoupon,
      profit,
      turnover: turnoverOf(positionPair, { value }),
      lot: value.div(contracts),
      trial: trialOf(positionPair, position.trialCoupons),
    } as const
    // Moves nothing: the entry carries the bill, whose figures are known only after the moves
    // above.
    move([ledgerAccount, account, zero, { received: bill }])

    order.fee = order.fee.plus(fee)
    order.feeByCoupon = order.feeByCoupon.plus(byCoupon)
    // Comes after the bill, which still reads the trial coupons that the reset takes away. The
    // open price in the result was copied at the start, so the reset doesn't turn it into zero.
    if (!position.contracts) resetPosition(position)
    return { profit, margin, openPrice }
  }

  function resetPosition(position: Position): void {
    position.openPrice = zero
    spendCoupons(position)
  }

  /** A trial coupon funds one position only. */
  function spendCoupons(position: Position): void {
    // splice(0) empties the position's list and hands over the coupons in one step, so a second
    // call finds nothing to spend.
    for (const coupon of position.trialCoupons.splice(0)) {
      coupon.remaining = zero
      coupon.isInUse = false
    }
  }

  /**
   * An isolated margin is lost completely. With cross margin the account pays the loss; the reserve stays for
   * the other positions, or goes to the insurance fund with the last one.
   */
  function settleLiquidation(position: Position, fill: Fill, reserve: Decimal, price: Decimal): CloseResult {
    const { positionPair, openPrice, ledgerAccount } = position
    const { contract, isCross, member } = positionPair
    const account = contractFree(member)
    const margin = balance(ledgerAccount)
    const gained = profitOf(position, fill)
    position.contracts = 0

    if (gained.isPositive()) move([outside.market, ledgerAccount, gained])
    const lost = charge(position, outside.market, atLeastZero(gained.negated()))
    const fee = charge(position, house.fees, toMoney(fill.value.times(contract.closeFee)))
    const remainingMargin = isCross
      ? atLeastZero(balance(ledgerAccount).plus(accounts.freeMoney(member)))
      : balance(ledgerAccount)
    const isLast = !isCross || !accounts.crossPositions(member).length
    // An isolated position gives all that is left. A cross position gives nothing while others
    // remain; as the last one it gives at most the reserve: with 30 left and a reserve of 12, the
    // fee is 12.
    const liquidationFee = isLast
      ? minOf(remainingMargin, isCross ? toMoney(reserve) : remainingMargin)
      : zero
    charge(position, house.insurance, liquidationFee)
    move([ledgerAccount, account, balance(ledgerAccount)])

    // The fee is part of the loss, which is the whole margin of an isolated position.
    const profit = atLeastZero(gained).minus(lost).minus(fee).minus(liquidationFee).plus(repay(member))
    const bill = {
      kind: 'liquidation',
      name: pairOf(positionPair),
      amount: toDecimal(fill.contracts),
      price: price.toDecimalPlaces(contract.priceScale),
      profit,
      trial: trialOf(positionPair, position.trialCoupons),
    } as const
    move([ledgerAccount, account, zero, { received: bill }])
    resetPosition(position)
    return { profit, margin, openPrice }
  }

  /** Funding is paid from free money first, so that it doesn't move the liquidation price. */
  function settleFunding(position: Position, owed: Decimal): void {
    const { positionPair, ledgerAccount, trialCoupons } = position
    const { isTrial, member } = positionPair
    const account = isTrial ? ledgerAccount : contractFree(member)
    const bill = {
      kind: 'funding',
      name: pairOf(positionPair),
      trial: trialOf(positionPair, trialCoupons),
    } as const
    // A negative amount is funding received. For a trial position it stays on the position's
    // account instead of reaching the member's free money.
    if (owed.isNegative()) return move([house.funding, account, owed.negated(), { received: bill }])
    // Of 5 owed with 3 free, 3 are taken here and charge is asked for the other 2. The bill then
    // states what was really paid, as a negative amount.
    const free = isTrial ? zero : minOf(owed, balance(account))
    move([account, house.funding, free])
    const paid = free.plus(charge(position, house.funding, owed.minus(free)))
    move([account, house.funding, zero, { paid: { ...bill, amount: paid.negated() } }])
  }

  return {
    settleOpening,
    settleClosing,
    settleFunding,
    settleLiquidation,
    repay,
    held: ({ ledgerAccount }: Order): Decimal => balance(ledgerAccount),
    hold: (order: Order, amount: Decimal) =>
      move([sourceOf(order.position.positionPair), order.ledgerAccount, amount]),
    /** A trial coupon stays in use while its position is open. */
    releaseCoupon({ coupon, filled, position }: Order): void {
      if (!coupon) return
      if (coupon.purpose !== couponFor.trial || !filled) coupon.isInUse = false
      else position.trialCoupons.push(coupon)
      // If the position has closed before the order is released, its reset is already over, so the
      // coupon just added has to be spent here.
      if (!position.contracts) spendCoupons(position)
    },
    moveMargin(member: number, ledgerAccount: LedgerAccount, amount: Decimal): void {
      if (amount.isNegative()) move([ledgerAccount, contractFree(member), amount.negated()])
      else move([contractFree(member), ledgerAccount, amount])
    },
    release: (order: Order) =>
      move([order.ledgerAccount, sourceOf(order.position.positionPair), balance(order.ledgerAccount)]),
  }
}
