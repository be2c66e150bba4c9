/*
 * Keeps a history of closed contracts for each member. The first fill of a closing order creates a
 * record, and later fills of the same order are merged into it; a liquidation always gets a record
 * of its own. Records are written after the position has been reduced, because the counts are
 * derived from what is left of it.
 */
import type { PositionHistory } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import { zero } from '../../money/amounts'
import type { Fill } from './fills'
import type { Order } from './orders'
import type { Position } from './positions'
import type { CloseResult } from './settlement'

export interface ClosedPosition extends CloseResult {
  readonly id: number
  readonly position: Position
  readonly leverage: number
  readonly isCross: boolean
  /** Contracts before closing, and contracts closed. */
  readonly held: number
  closed: number
  value: Decimal
  kind: PositionHistory['closeType']
  /** Set for liquidations: the price at which the whole margin would be lost. */
  readonly bankruptcyPrice?: Decimal
  readonly openedAt: number
  closedAt: number
}

export type ClosedPositions = ReturnType<typeof createClosedPositions>

/** The oldest first, with one record for each closing order. */
export function createClosedPositions() {
  const byMember = new Map<number, ClosedPosition[]>()
  // Finds the record to merge into. Being weak, it doesn't keep finished orders in memory; the
  // records themselves live on in byMember.
  const byOrder = new WeakMap<Order, ClosedPosition>()
  let count = 0

  function addRecord(
    position: Position,
    fill: Fill,
    result: CloseResult,
    at: number,
    bankruptcyPrice?: Decimal,
  ): ClosedPosition {
    const { leverage, isCross, member } = position.positionPair
    // Adding the fill back gives the size before closing: 6 left and 4 filled mean 10 held. The
    // kind is 2 for a liquidation, 0 if contracts remain and 1 if none do.
    const closedPosition: ClosedPosition = {
      id: ++count,
      position,
      leverage,
      isCross,
      held: position.contracts + fill.contracts,
      closed: fill.contracts,
      value: fill.value,
      ...result,
      kind: bankruptcyPrice ? 2 : position.contracts ? 0 : 1,
      bankruptcyPrice,
      openedAt: position.openedAt,
      closedAt: at,
    }
    const records = byMember.get(member) ?? []
    byMember.set(member, records)
    records.push(closedPosition)
    return closedPosition
  }

  return {
    add(order: Order, fill: Fill, result: CloseResult, at: number): void {
      const record = byOrder.get(order)
      if (!record) return void byOrder.set(order, addRecord(order.position, fill, result, at))
      // The position may have grown at another price since the first fill.
      record.openPrice = record.openPrice
        .times(record.closed)
        .plus(result.openPrice.times(fill.contracts))
        .div(record.closed + fill.contracts)
      // Must follow the average above, which weights by the old count: 3 closed at 100 and 1 more
      // at 120 give 105.
      record.closed += fill.contracts
      record.value = record.value.plus(fill.value)
      record.profit = record.profit.plus(result.profit)
      record.margin = record.margin.plus(result.margin)
      record.kind = order.position.contracts ? 0 : 1
      record.closedAt = at
    },
    addLiquidation: addRecord,
    of: (member: number): readonly ClosedPosition[] => byMember.get(member) ?? [],
  }
}

/**
 * A value of 5000 for 10 contracts of size 0.01 gives 50000. Zero avoids a division by zero when
 * nothing was closed.
 */
export const closingPrice = ({ value, closed, position }: ClosedPosition): Decimal =>
  closed ? value.div(closed).div(position.positionPair.contract.size) : zero
