/*
 * Matches contract orders against the book and later trades, keeping positions, held money and
 * price watches in step. An order enters through `place`, then either waits for its trigger or
 * goes to `matchOrder`; the rest of a limit order waits for trades, which arrive at `fillWaiting`.
 * Every fill passes through `fill` and every ending through `end`, which lower the contract
 * counters that `place` and `matchOrder` raised. `update` must follow each outside change, since
 * it renews the liquidation levels and reports the member's new balance.
 */
import type { ContractOrderStatus } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../../core/clock'
import type { Markets } from '../../markets'
import { zero } from '../../money/amounts'
import type { Accounts } from './account'
import type { ClosedPositions } from './closedPositions'
import { combineFills, createFill, takeOffers } from './fills'
import type { Fill } from './fills'
import { createLiquidator } from './liquidator'
import { costOf, minOf, valueFor, valueOf } from './margin'
import { isBuy, isInactive, isOpen, isOrder, remaining } from './orders'
import type { NewOrder, Order, OrderStore } from './orders'
import { createPriceTriggers } from './priceTriggers'
import { closable, pairOf, sides } from './positions'
import type { Position } from './positions'
import type { Settlement } from './settlement'

/** Prices may move between the tap and the order, so an order may cost up to 1% more than the balance. */
export const priceTolerance = 1.01

interface Dependencies {
  clock: Pick<Clock, 'now'>
  markets: Pick<Markets, 'orders' | 'joinBook' | 'watch' | 'markPrice'>
  accounts: Accounts
  orderStore: OrderStore
  closedPositions: ClosedPositions
  settlement: Settlement
  onChange: (member: number) => void
}

export type MatchingEngine = ReturnType<typeof createMatchingEngine>

export function createMatchingEngine({
  clock,
  markets,
  accounts,
  orderStore,
  closedPositions,
  settlement,
  onChange,
}: Dependencies) {
  // The callbacks use `liquidate`, a constant declared further down, so they must not run while
  // the engine is still being created.
  const triggers = createPriceTriggers(markets, {
    onLastPrice(orders, { time, price, amount }) {
      let offered = amount
      for (const order of orders) {
        // Handling one order can end a later one in the same list, for example when a fill empties
        // the position, so each is checked again. A trade older than the order cannot fill it.
        if (!isOpen(order) || order.createdAt > time) continue
        if (isInactive(order)) activate(order)
        else offered -= fillWaiting(order, price, offered)
        update(order.position)
      }
    },
    onMarkPrice(triggered) {
      for (const item of triggered) {
        // Activating a take-profit order ends its linked stop-loss order, which may be triggered
        // by the same price and must then be skipped.
        if (!isOrder(item)) liquidate(item)
        else if (isOpen(item)) activate(item)
        update(isOrder(item) ? item.position : item)
      }
    },
  })
  const liquidate = createLiquidator({
    clock,
    accounts,
    orderStore,
    closedPositions,
    settlement,
    cancel: (order) => end(order, 'ENTRUST_AUTO_CANCEL'),
    cancelClosingOrders,
  })

  // Counters and held money come first, because `matchOrder` reads the held money and each fill
  // subtracts from `inOpeningOrders`. This does not call `update`; `placeOrder` does so once the
  // whole order is handled.
  function place(request: NewOrder, cost?: Decimal): Order {
    const order = orderStore.addOrder(request)
    const { position, isOpening, trigger, coupon } = order
    if (coupon) coupon.isInUse = true
    if (isOpening) position.inOpeningOrders += order.contracts
    if (cost) settlement.hold(order, cost)
    if (trigger) {
      // Opening orders wait for the last price, closing orders for the mark price.
      const level = { isRise: trigger.isRise, price: trigger.price.toNumber() }
      if (isOpening) triggers.waitForLast(pairOf(position.positionPair), order, level)
      else triggers.waitForMark(pairOf(position.positionPair), order, level)
    } else matchOrder(order)
    return order
  }

  function activate(order: Order): void {
    const { position, isOpening, tpSlKind, trigger, linkedOrder } = order
    if (trigger) trigger.isTriggered = true
    triggers.remove(pairOf(position.positionPair), order)
    if (linkedOrder) end(linkedOrder, 'ENTRUST_AUTO_CANCEL')
    if (!isOpening) {
      // A take-profit or stop-loss order has priority over closing limit orders and cancels them
      // to get its contracts. Other closing orders take what is free: with 20 closable, an order
      // for 50 shrinks to 20, and with none it fails.
      if (tpSlKind) freeContracts(position, order.contracts)
      order.contracts = Math.min(order.contracts, closable(position))
    }
    if (order.contracts > 0) matchOrder(order)
    else end(order, 'ENTRUST_FAILURE')
  }

  function matchOrder(order: Order): void {
    const { position, isOpening, price } = order
    const { contract, leverage } = position.positionPair
    // An opening market order has no price of its own, so the worst opening price limits it. A
    // closing market order has neither limit nor budget.
    const worstPrice = isOpening ? accounts.worstOpening(position, order.contracts) : undefined
    // With 100 held and 50 spendable, the order may use 150 × 1.01 = 151.5.
    const funds = isOpening ? settlement.held(order).plus(extraFunds(order)).times(priceTolerance) : undefined
    const taken = takeOffers(triggers.offersFor(order), contract, {
      isBuy: isBuy(order),
      contracts: remaining(order),
      limit: price ?? worstPrice,
      budget: funds && valueFor(funds, leverage, contract),
    })
    // The whole remainder is reserved before the fill, because `fill` subtracts what was traded:
    // 50 reserved and 20 taken leave 30, which `end` later gives back.
    if (!isOpening && price) position.inClosingOrders += remaining(order)
    if (taken.length) fill(order, combineFills(taken, contract))
    // The taker gets one combined fill, while each maker is filled at its own price. Offers
    // without an `order` belong to no order here and need no further work.
    for (const { order: maker, contracts, price: makerPrice } of taken)
      if (maker) fillMaker(maker, createFill(contracts, makerPrice, contract))
    // A market order never waits: whatever it could not fill is dropped, and it counts as a
    // success if it filled at all. The rest of a limit order waits for a fall if it buys, and for
    // a rise if it sells.
    if (!price || !remaining(order)) end(order, order.filled ? 'ENTRUST_SUCCESS' : 'ENTRUST_AUTO_CANCEL')
    else if (isOpening && !reserveRest(order, price)) end(order, 'ENTRUST_AUTO_CANCEL')
    else triggers.waitForLast(contract.symbol, order, { isRise: !isBuy(order), price: price.toNumber() })
  }

  // The maker can belong to another member, whom the taker's own `update` would not reach.
  function fillMaker(order: Order, newFill: Fill): void {
    fill(order, newFill)
    if (!remaining(order)) end(order, 'ENTRUST_SUCCESS')
    update(order.position)
  }

  /** A trade beyond the order's price fills it completely. Returns how much of the trade the order took. */
  function fillWaiting(order: Order, tradedPrice: number, offered: number): number {
    const { contract } = order.position.positionPair
    const price = order.price ?? zero
    const isPassed = !price.equals(tradedPrice)
    // At exactly the order's price only the traded amount counts: 0.02 coins at 0.001 per contract
    // fill 20 of 50 contracts. A trade at another price returns 0, leaving the full amount for the
    // orders after it.
    const contracts = isPassed
      ? remaining(order)
      : Math.min(remaining(order), Math.round(offered / contract.shareNumber))
    if (contracts > 0) fill(order, createFill(contracts, price, contract))
    if (!remaining(order)) end(order, 'ENTRUST_SUCCESS')
    return isPassed ? 0 : contracts * contract.shareNumber
  }

  /** A sale above its limit needs more margin, so the rest may need further money. */
  function reserveRest(order: Order, price: Decimal): boolean {
    const { contract, leverage } = order.position.positionPair
    const cost = costOf(valueOf(remaining(order), price, contract), leverage, contract)
    const lacking = cost.minus(settlement.held(order))
    // Only the shortfall is held, as far as the member can pay it. For a cost of 100, a hold of
    // 99.5 passes (100.495) and one of 99 does not (99.99).
    if (lacking.isPositive()) settlement.hold(order, minOf(lacking, extraFunds(order)))
    return settlement.held(order).times(priceTolerance).greaterThanOrEqualTo(cost)
  }

  const extraFunds = ({ position: { positionPair } }: Order): Decimal =>
    positionPair.isTrial ? zero : accounts.spendable(positionPair.member)

  // Sets `PARTLY` even when nothing remains; the callers then end the order.
  function fill(order: Order, newFill: Fill): void {
    const { position, isOpening, price } = order
    order.filled += newFill.contracts
    order.value = order.value.plus(newFill.value)
    order.status = 'PARTLY'
    order.completedAt = clock.now()
    if (isOpening) {
      position.inOpeningOrders -= newFill.contracts
      settlement.settleOpening(order, newFill, extraFunds(order))
      addTpSlOrders(order, newFill.contracts)
    } else {
      if (price) position.inClosingOrders -= newFill.contracts
      closedPositions.add(order, newFill, settlement.settleClosing(order, newFill), clock.now())
      // The order being filled is spared, because its caller still has to end it with its own
      // status.
      if (!position.contracts) cancelClosingOrders(position, order)
    }
  }

  function addTpSlOrders(order: Order, contracts: number): void {
    const { takeProfit, stopLoss } = order
    // Later fills of the same order enlarge the existing pair: fills of 20 and 30 give orders for
    // 50. A new pair is made only when none is open, and is linked both ways so that either can
    // end the other.
    if (!order.tpSlOrders?.some(isOpen)) {
      const [profit, loss] = [
        createTpSlOrder(order, 'profit', takeProfit),
        createTpSlOrder(order, 'loss', stopLoss),
      ]
      if (profit) profit.linkedOrder = loss
      if (loss) loss.linkedOrder = profit
      order.tpSlOrders = [profit, loss].filter((tpSlOrder) => tpSlOrder !== undefined)
    }
    for (const tpSlOrder of order.tpSlOrders) tpSlOrder.contracts += contracts
  }

  function createTpSlOrder(
    { position, unit }: Order,
    tpSlKind: 'profit' | 'loss',
    price?: Decimal,
  ): Order | undefined {
    // Profit on a long and loss on a short both wait for a rise; the other two wait for a fall.
    const isRise = (tpSlKind === 'profit') === position.isLong
    return (
      price && place({ position, isOpening: false, contracts: 0, unit, tpSlKind, trigger: { price, isRise } })
    )
  }

  function end(order: Order, status: ContractOrderStatus): void {
    // A second call does nothing, so contracts and money are not given back twice.
    if (!isOpen(order)) return
    const { position, isOpening, price } = order
    triggers.remove(pairOf(position.positionPair), order)
    // A closing order that is still inactive has reserved no contracts, so there is nothing to
    // give back.
    if (!isOpening && price && !isInactive(order)) position.inClosingOrders -= remaining(order)
    if (isOpening) {
      position.inOpeningOrders -= remaining(order)
      settlement.release(order)
    }
    settlement.releaseCoupon(order)
    orderStore.end(order, status)
  }

  // `filter` returns a new array, so callers may reverse it or end orders while looping.
  const closingOrdersOf = (position: Position): Order[] =>
    orderStore
      .open(position.positionPair.member)
      .filter((order) => order.position === position && !order.isOpening)

  function cancelClosingOrders(position: Position, except?: Order): void {
    for (const order of closingOrdersOf(position)) if (order !== except) end(order, 'ENTRUST_AUTO_CANCEL')
  }

  /** Cancels closing limit orders, the newest first, until enough contracts are free. */
  function freeContracts(position: Position, contracts: number): void {
    for (const order of closingOrdersOf(position).reverse()) {
      if (closable(position) >= contracts) return
      if (order.price && !isInactive(order)) end(order, 'ENTRUST_AUTO_CANCEL')
    }
  }

  // Sides without contracts lose their liquidation watch. Cross positions are left to
  // `onBalanceChange`, as their levels depend on the account.
  function update({ positionPair }: Position): void {
    for (const position of sides(positionPair))
      if (!position.contracts) triggers.remove(pairOf(positionPair), position)
      else if (!positionPair.isCross) watchLiquidation(position)
    onBalanceChange(positionPair.member)
  }

  /** The account balance changes the liquidation prices of cross-margin positions. */
  function onBalanceChange(member: number): void {
    settlement.repay(member)
    // One cross position is enough, because `watchLiquidation` sets a level for each position that
    // `checkLevels` returns.
    const [position] = accounts.crossPositions(member)
    if (position) watchLiquidation(position)
    onChange(member)
  }

  function watchLiquidation(position: Position): void {
    for (const [affected, level] of accounts.checkLevels(position))
      if (level)
        triggers.waitForMark(pairOf(affected.positionPair), affected, {
          ...level,
          price: level.price.toNumber(),
        })
      else triggers.remove(pairOf(affected.positionPair), affected)
  }

  return {
    onBalanceChange,
    /** `cost` is the money to hold for an opening order. */
    placeOrder(request: NewOrder, cost?: Decimal): Order {
      const order = place(request, cost)
      update(order.position)
      return order
    },
    cancelClosingOrders,
    update,
    cancel(order: Order): boolean {
      if (!isOpen(order)) return false
      end(order, 'ENTRUST_MANUAL_CANCEL')
      update(order.position)
      return true
    },
  }
}
