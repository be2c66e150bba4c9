import type { PositionHistory } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import { nothing } from '../../money/amounts'
import type { Fill } from './fills'
import type { Order } from './orders'
import type { Position } from './positions'
import type { Result } from './settlement'

/** A position, or a part of it, that is no more. */
export interface Closing extends Result {
  readonly id: number
  readonly position: Position
  readonly leverage: number
  readonly crossed: boolean
  /** Contracts that there were, and those that were closed. */
  readonly held: number
  closed: number
  value: Decimal
  kind: PositionHistory['closeType']
  /** Of a liquidation: at this price nothing would have been left of the margin. */
  readonly bankruptcyPrice?: Decimal
  readonly openedAt: number
  closedAt: number
}

export type Closings = ReturnType<typeof openClosings>

/** The members' closed positions, the oldest first: one record for each order that closed something. */
export function openClosings() {
  const byMember = new Map<number, Closing[]>()
  const byOrder = new WeakMap<Order, Closing>()
  let count = 0

  function write(
    position: Position,
    fill: Fill,
    result: Result,
    at: number,
    bankruptcyPrice?: Decimal,
  ): Closing {
    const { leverage, crossed, member } = position.holding
    const closing: Closing = {
      id: ++count,
      position,
      leverage,
      crossed,
      held: position.contracts + fill.contracts,
      closed: fill.contracts,
      value: fill.value,
      ...result,
      kind: bankruptcyPrice ? 2 : position.contracts ? 0 : 1,
      bankruptcyPrice,
      openedAt: position.openedAt,
      closedAt: at,
    }
    const its = byMember.get(member) ?? []
    byMember.set(member, its)
    its.push(closing)
    return closing
  }

  return {
    /** Of contracts that an order has just closed. */
    add(order: Order, fill: Fill, result: Result, at: number): void {
      const known = byOrder.get(order)
      if (!known) return void byOrder.set(order, write(order.position, fill, result, at))
      // The position may have grown meanwhile, at another price.
      known.openPrice = known.openPrice
        .times(known.closed)
        .plus(result.openPrice.times(fill.contracts))
        .div(known.closed + fill.contracts)
      known.closed += fill.contracts
      known.value = known.value.plus(fill.value)
      known.profit = known.profit.plus(result.profit)
      known.margin = known.margin.plus(result.margin)
      known.kind = order.position.contracts ? 0 : 1
      known.closedAt = at
    },
    liquidated: write,
    of: (member: number): readonly Closing[] => byMember.get(member) ?? [],
  }
}

export const priceOf = ({ value, closed, position }: Closing): Decimal =>
  closed ? value.div(closed).div(position.holding.contract.share) : nothing
