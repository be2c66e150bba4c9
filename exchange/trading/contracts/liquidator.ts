import type { Clock } from '../../frame/clock'
import type { Accounts } from './account'
import type { Closings } from './closings'
import { fillAt } from './fills'
import { maintenanceRate } from './margin'
import type { Order, OrderBooks } from './orders'
import type { Position } from './positions'
import type { Settlement } from './settlement'

interface Liquidation {
  clock: Pick<Clock, 'now'>
  accounts: Accounts
  books: OrderBooks
  closings: Closings
  settlement: Settlement
  cancel: (order: Order) => void
  /** Cancels all orders that were to close a position. */
  cancelClosings: (position: Position) => void
}

/** Closes positions that have lost their margin. */
export function openLiquidator(tools: Liquidation) {
  const { clock, accounts, books, closings, settlement, cancel, cancelClosings } = tools

  function giveUp(position: Position): void {
    const { contract } = position.holding
    const collapsePrice = accounts.collapsePrice(position)
    const last = fillAt(position.contracts, accounts.mark(position), contract)
    const reserve = last.value.times(maintenanceRate(contract.tiers, position.contracts))
    cancelClosings(position)
    const result = settlement.liquidated(position, last, reserve)
    closings.liquidated(position, last, result, clock.now(), collapsePrice)
  }

  /** Orders give back their money before a position has to go, and the one that has lost most goes first. */
  function saveAccount(member: number): void {
    for (const order of books.open(member))
      if (order.opens && order.position.holding.model === 1) cancel(order)
    const gain = (position: Position) => accounts.profit(position, accounts.mark(position))
    for (const position of accounts.crossed(member).sort((a, b) => gain(a).comparedTo(gain(b))))
      if (accounts.isLost(position)) giveUp(position)
  }

  return (position: Position): void => {
    const { crossed, member } = position.holding
    if (!position.contracts || !accounts.isLost(position)) return
    if (crossed) saveAccount(member)
    else giveUp(position)
  }
}
