import type { Decimal } from 'decimal.js'
import type { Clock } from '../../core/clock'
import type { Accounts } from './account'
import type { Closings } from './closedPositions'
import { createFill } from './fills'
import { maintenanceRate } from './margin'
import type { Order, OrderBooks } from './orders'
import type { Position } from './positions'
import type { Settlement } from './settlement'

interface Dependencies {
  clock: Pick<Clock, 'now'>
  accounts: Accounts
  books: OrderBooks
  closings: Closings
  settlement: Settlement
  cancel: (order: Order) => void
  /** Cancels all orders that would close the position. */
  cancelClosings: (position: Position) => void
}

interface LiquidationPrices {
  liquidation: Decimal
  bankruptcy: Decimal
}

export function openLiquidator(dependencies: Dependencies) {
  const { clock, accounts, books, closings, settlement, cancel, cancelClosings } = dependencies

  /** The liquidation price shown to the member, or the mark price where hedging had hidden it. */
  const pricesOf = (position: Position): LiquidationPrices => {
    const mark = accounts.mark(position)
    return {
      liquidation: accounts.liquidationPrice(position) ?? mark,
      bankruptcy: accounts.bankruptcyPrice(position) ?? mark,
    }
  }

  function liquidate(position: Position, { liquidation, bankruptcy }: LiquidationPrices): void {
    const { contract } = position.positionPair
    const last = createFill(position.contracts, accounts.mark(position), contract)
    const told = createFill(position.contracts, liquidation, contract)
    const reserve = last.value.times(maintenanceRate(contract.tiers, position.contracts))
    cancelClosings(position)
    const result = settlement.settleLiquidation(position, last, reserve, liquidation)
    closings.addLiquidation(position, told, result, clock.now(), bankruptcy)
  }

  /**
   * Cancels opening orders first, then liquidates the positions with the largest losses until the rest is
   * safe.
   */
  function liquidateCrossed(member: number): void {
    const gain = (position: Position) => accounts.profit(position, accounts.mark(position))
    const inTurn = accounts
      .crossPositions(member)
      .sort((a, b) => gain(a).comparedTo(gain(b)))
      .map((position) => ({ position, danger: pricesOf(position) }))
    for (const order of books.open(member))
      if (order.isOpening && order.position.positionPair.model === 1) cancel(order)
    for (const { position, danger } of inTurn)
      if (accounts.mustLiquidate(position)) liquidate(position, danger)
  }

  return (position: Position): void => {
    const { isCross, member } = position.positionPair
    if (!position.contracts || !accounts.mustLiquidate(position)) return
    if (isCross) liquidateCrossed(member)
    else liquidate(position, pricesOf(position))
  }
}
