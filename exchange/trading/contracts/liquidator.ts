/*
 * Closes positions whose margin no longer suffices. The returned function checks one position and
 * does nothing if it is empty or not due. With isolated margin only that position is closed; with
 * cross margin the check widens to the member's whole cross account, because the positions share
 * their money.
 */
import type { Decimal } from 'decimal.js'
import type { Clock } from '../../core/clock'
import type { Accounts } from './account'
import type { ClosedPositions } from './closedPositions'
import { createFill } from './fills'
import { maintenanceRate } from './margin'
import type { Order, OrderStore } from './orders'
import type { Position } from './positions'
import type { Settlement } from './settlement'

interface Dependencies {
  clock: Pick<Clock, 'now'>
  accounts: Accounts
  orderStore: OrderStore
  closedPositions: ClosedPositions
  settlement: Settlement
  cancel: (order: Order) => void
  cancelClosingOrders: (position: Position) => void
}

interface LiquidationPrices {
  liquidation: Decimal
  bankruptcy: Decimal
}

export function createLiquidator(dependencies: Dependencies) {
  const { clock, accounts, orderStore, closedPositions, settlement, cancel, cancelClosingOrders } =
    dependencies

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
    // Money is settled at the mark price, while the closed position is recorded with the fill at
    // the liquidation price.
    const fill = createFill(position.contracts, accounts.mark(position), contract)
    const shownFill = createFill(position.contracts, liquidation, contract)
    // The maintenance margin in USDT: a value of 50 at a rate of 0.004 gives 0.2.
    const reserve = fill.value.times(maintenanceRate(contract.tiers, position.contracts))
    cancelClosingOrders(position)
    const result = settlement.settleLiquidation(position, fill, reserve, liquidation)
    closedPositions.addLiquidation(position, shownFill, result, clock.now(), bankruptcy)
  }

  /** Cancels opening orders, then liquidates the largest losses until the rest is safe. */
  function liquidateCross(member: number): void {
    const gain = (position: Position) => accounts.profit(position, accounts.mark(position))
    // Gains of -30, 5 and -80 are ordered as -80, -30, 5. The prices are taken here for all
    // positions, before cancellations and liquidations change the account they are derived from.
    const worstFirst = accounts
      .crossPositions(member)
      .sort((a, b) => gain(a).comparedTo(gain(b)))
      .map((position) => ({ position, prices: pricesOf(position) }))
    // Trial orders are left alone, and so are closing orders, which liquidate cancels for its own
    // position.
    for (const order of orderStore.open(member))
      if (order.isOpening && !order.position.positionPair.isTrial) cancel(order)
    // Checked anew for each position, since the cancelled orders or an earlier liquidation may
    // have relieved the account. The position that started all this can therefore survive.
    for (const { position, prices } of worstFirst)
      if (accounts.mustLiquidate(position)) liquidate(position, prices)
  }

  return (position: Position): void => {
    const { isCross, member } = position.positionPair
    if (!position.contracts || !accounts.mustLiquidate(position)) return
    if (isCross) liquidateCross(member)
    else liquidate(position, pricesOf(position))
  }
}
