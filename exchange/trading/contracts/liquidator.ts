import type { Decimal } from 'decimal.js'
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

interface Danger {
  liquidation: Decimal
  bankruptcy: Decimal
}

/** Closes positions that have lost their margin. */
export function openLiquidator(tools: Liquidation) {
  const { clock, accounts, books, closings, settlement, cancel, cancelClosings } = tools

  /** What its owner was told, or where it came to without a warning: beside its opposite it had no such price. */
  const dangerOf = (position: Position): Danger => {
    const mark = accounts.mark(position)
    return {
      liquidation: accounts.liquidationPrice(position) ?? mark,
      bankruptcy: accounts.bankruptcyPrice(position) ?? mark,
    }
  }

  function giveUp(position: Position, { liquidation, bankruptcy }: Danger): void {
    const { contract } = position.holding
    const last = fillAt(position.contracts, accounts.mark(position), contract)
    const told = fillAt(position.contracts, liquidation, contract)
    const reserve = last.value.times(maintenanceRate(contract.tiers, position.contracts))
    cancelClosings(position)
    const result = settlement.liquidated(position, last, reserve, liquidation)
    closings.liquidated(position, told, result, clock.now(), bankruptcy)
  }

  /** Orders give back their money before a position has to go, and the one that has lost most goes first. */
  function saveAccount(member: number): void {
    const gain = (position: Position) => accounts.profit(position, accounts.mark(position))
    const inTurn = accounts
      .crossed(member)
      .sort((a, b) => gain(a).comparedTo(gain(b)))
      .map((position) => ({ position, danger: dangerOf(position) }))
    for (const order of books.open(member))
      if (order.opens && order.position.holding.model === 1) cancel(order)
    for (const { position, danger } of inTurn) if (accounts.isLost(position)) giveUp(position, danger)
  }

  return (position: Position): void => {
    const { crossed, member } = position.holding
    if (!position.contracts || !accounts.isLost(position)) return
    if (crossed) saveAccount(member)
    else giveUp(position, dangerOf(position))
  }
}
