import type { ContractOrderStatus } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../../frame/clock'
import type { Markets } from '../../markets'
import { nothing } from '../../money/amounts'
import type { Accounts } from './account'
import type { Closings } from './closings'
import { allOf, fillAt, take } from './fills'
import type { Fill } from './fills'
import { openLiquidator } from './liquidator'
import { costOf, smaller, valueFor, valueOf } from './margin'
import { buys, isOpen, left, sleeps } from './orders'
import type { NewOrder, Order, OrderBooks } from './orders'
import { openPits } from './pits'
import { closable, pairOf, sides } from './positions'
import type { Position } from './positions'
import type { Settlement } from './settlement'

/** Prices move between a tap and its order. So much more than the account has is forgiven then. */
export const leeway = 1.01

interface Dealing {
  clock: Pick<Clock, 'now'>
  markets: Pick<Markets, 'orders' | 'joinBook' | 'watch' | 'markPrice'>
  accounts: Accounts
  books: OrderBooks
  closings: Closings
  settlement: Settlement
  /** Hears whose orders, positions or money have changed. */
  changed: (member: number) => void
}

export type Dealer = ReturnType<typeof openDealer>

/** Fills orders, wakes those that wait for a price, and closes positions that have lost their margin. */
export function openDealer({ clock, markets, accounts, books, closings, settlement, changed }: Dealing) {
  const pits = openPits(markets, {
    last(orders, { time, price, amount }) {
      let offered = amount
      for (const order of orders) {
        if (!isOpen(order) || order.createdAt > time) continue
        if (sleeps(order)) wake(order)
        else offered -= serve(order, price, offered)
        settled(order.position)
      }
    },
    mark(things) {
      for (const thing of things) {
        const position = 'opens' in thing ? thing.position : thing
        if (!('opens' in thing)) liquidate(thing)
        else if (isOpen(thing)) wake(thing)
        settled(position)
      }
    },
  })
  const liquidate = openLiquidator({
    clock,
    accounts,
    books,
    closings,
    settlement,
    cancel: (order) => end(order, 'ENTRUST_AUTO_CANCEL'),
    cancelClosings: endClosings,
  })

  function place(wish: NewOrder, cost?: Decimal): Order {
    const order = books.write(wish)
    const { position, opens, trigger, coupon } = order
    if (coupon) coupon.isInUse = true
    if (opens) position.ordered += order.contracts
    if (cost) settlement.hold(order, cost)
    if (trigger) {
      const level = { rises: trigger.rises, price: trigger.price.toNumber() }
      if (opens) pits.forLast(pairOf(position.holding), order, level)
      else pits.forMark(pairOf(position.holding), order, level)
    } else trade(order)
    return order
  }

  /** Its price is reached: from now on it is an order like any other. */
  function wake(order: Order): void {
    const { position, opens, protects, trigger, rival } = order
    if (trigger) trigger.fired = true
    pits.leave(pairOf(position.holding), order)
    if (rival) end(rival, 'ENTRUST_AUTO_CANCEL')
    if (!opens) {
      if (protects) makeRoom(position, order.contracts)
      order.contracts = Math.min(order.contracts, closable(position))
    }
    if (order.contracts > 0) trade(order)
    else end(order, 'ENTRUST_FAILURE')
  }

  /** Fills what the market offers at once. The rest of an order with a price waits for it. */
  function trade(order: Order): void {
    const { position, opens, price } = order
    const { contract, leverage } = position.holding
    const atMarket = opens ? accounts.worstOpening(position, order.contracts) : undefined
    const money = opens ? settlement.held(order).plus(furtherMoney(order)).times(leeway) : undefined
    const taken = take(pits.offersFor(order), contract, {
      buys: buys(order),
      contracts: left(order),
      limit: price ?? atMarket,
      budget: money && valueFor(money, leverage, contract),
    })
    if (!opens && price) position.frozen += left(order)
    if (taken.length) fill(order, allOf(taken, contract))
    for (const { by, contracts, price: agreed } of taken)
      if (by) meet(by, fillAt(contracts, agreed, contract))
    if (!price || !left(order)) end(order, order.filled ? 'ENTRUST_SUCCESS' : 'ENTRUST_AUTO_CANCEL')
    else if (opens && !paidFor(order, price)) end(order, 'ENTRUST_AUTO_CANCEL')
    else pits.forLast(contract.symbol, order, { rises: !buys(order), price: price.toNumber() })
  }

  /** Another member has taken some of a waiting order. */
  function meet(order: Order, made: Fill): void {
    fill(order, made)
    if (!left(order)) end(order, 'ENTRUST_SUCCESS')
    settled(order.position)
  }

  /**
   * Fills a waiting order whose price was traded. A better trade means that all orders at its price have been served;
   * at the very price there is only what was offered. Says how much of that it took.
   */
  function serve(order: Order, traded: number, offered: number): number {
    const { contract } = order.position.holding
    const price = order.price ?? nothing
    const passed = !price.equals(traded)
    const contracts = passed ? left(order) : Math.min(left(order), Math.round(offered / contract.shareNumber))
    if (contracts > 0) fill(order, fillAt(contracts, price, contract))
    if (!left(order)) end(order, 'ENTRUST_SUCCESS')
    return passed ? 0 : contracts * contract.shareNumber
  }

  /** What was sold above its price has cost more: the rest may need further money, too. */
  function paidFor(order: Order, price: Decimal): boolean {
    const { contract, leverage } = order.position.holding
    const cost = costOf(valueOf(left(order), price, contract), leverage, contract)
    const lacking = cost.minus(settlement.held(order))
    if (lacking.isPositive()) settlement.hold(order, smaller(lacking, furtherMoney(order)))
    return settlement.held(order).times(leeway).greaterThanOrEqualTo(cost)
  }

  /** What an order can take from the account beside what it holds. */
  const furtherMoney = ({ position: { holding } }: Order): Decimal =>
    holding.model === 2 ? nothing : accounts.spendable(holding.member)

  function fill(order: Order, made: Fill): void {
    const { position, opens, price } = order
    order.filled += made.contracts
    order.value = order.value.plus(made.value)
    order.status = 'PARTLY'
    order.completedAt = clock.now()
    if (opens) {
      position.ordered -= made.contracts
      settlement.opened(order, made, furtherMoney(order))
      protect(order, made.contracts)
    } else {
      if (price) position.frozen -= made.contracts
      closings.add(order, made, settlement.closed(order, made), clock.now())
      if (!position.contracts) endClosings(position, order)
    }
  }

  /** What an order has opened is closed at the profit or the loss that was ordered with it, whichever comes first. */
  function protect(order: Order, contracts: number): void {
    const { takeProfit, stopLoss } = order
    if (!order.guards?.some(isOpen)) {
      const [profit, loss] = [guardOf(order, 'profit', takeProfit), guardOf(order, 'loss', stopLoss)]
      if (profit) profit.rival = loss
      if (loss) loss.rival = profit
      order.guards = [profit, loss].filter((guard) => guard !== undefined)
    }
    for (const guard of order.guards) guard.contracts += contracts
  }

  function guardOf(
    { position, unit }: Order,
    protects: 'profit' | 'loss',
    price?: Decimal,
  ): Order | undefined {
    const rises = (protects === 'profit') === position.long
    return price && place({ position, opens: false, contracts: 0, unit, protects, trigger: { price, rises } })
  }

  function end(order: Order, status: ContractOrderStatus): void {
    if (!isOpen(order)) return
    const { position, opens, price } = order
    pits.leave(pairOf(position.holding), order)
    if (!opens && price && !sleeps(order)) position.frozen -= left(order)
    if (opens) {
      position.ordered -= left(order)
      settlement.release(order)
    }
    settlement.freeCoupon(order)
    books.end(order, status)
  }

  const closingsOf = (position: Position): Order[] =>
    books.open(position.holding.member).filter((order) => order.position === position && !order.opens)

  /** Nothing is left that they could close. */
  function endClosings(position: Position, except?: Order): void {
    for (const order of closingsOf(position)) if (order !== except) end(order, 'ENTRUST_AUTO_CANCEL')
  }

  /** Frees contracts that waiting orders keep, the newest order first. */
  function makeRoom(position: Position, contracts: number): void {
    for (const order of closingsOf(position).reverse()) {
      if (closable(position) >= contracts) return
      if (order.price && !sleeps(order)) end(order, 'ENTRUST_AUTO_CANCEL')
    }
  }

  /** Looks after all that a change of a position, or of its member's money, has an effect on. */
  function settled({ holding }: Position): void {
    for (const position of sides(holding))
      if (!position.contracts) pits.leave(pairOf(holding), position)
      else if (!holding.crossed) watchOver(position)
    onBalanceChange(holding.member)
  }

  /** Positions that share the margin of the account are in another danger when there is more money in it, or less. */
  function onBalanceChange(member: number): void {
    settlement.repay(member)
    const [crossed] = accounts.crossed(member)
    if (crossed) watchOver(crossed)
    changed(member)
  }

  function watchOver(position: Position): void {
    for (const [each, alarm] of accounts.alarms(position))
      if (alarm) pits.forMark(pairOf(each.holding), each, { ...alarm, price: alarm.price.toNumber() })
      else pits.leave(pairOf(each.holding), each)
  }

  return {
    onBalanceChange,
    /** Takes an order. One that opens something brings the money that it may need. */
    accept(wish: NewOrder, cost?: Decimal): Order {
      const order = place(wish, cost)
      settled(order.position)
      return order
    },
    endClosings,
    settled,
    /** False: it has ended already. */
    cancel(order: Order): boolean {
      if (!isOpen(order)) return false
      end(order, 'ENTRUST_MANUAL_CANCEL')
      settled(order.position)
      return true
    },
  }
}
