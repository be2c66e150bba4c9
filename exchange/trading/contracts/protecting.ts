/*
 * Checks the wanted profit and loss prices of a position and turns each into a closing order with
 * a trigger. Both parts are checked before the dealer gets the first order, so a refusal from
 * these checks leaves nothing half placed.
 */
import type { Decimal } from 'decimal.js'
import { Refusal } from '../../frame/frame'
import type { Floor } from './floor'
import { contractsIn } from './margin'
import type { Size } from './margin'
import type { NewOrder } from './orders'
import type { Position } from './positions'
import { errors } from './words'

interface Part {
  price?: Decimal | Refusal
  size: Size
}

/** Has a position close by itself at a profit, at a loss, or at both. */
export function protect(
  floor: Floor,
  position: Position,
  parts: Record<'profit' | 'loss', Part>,
): Refusal | undefined {
  const { accounts, dealer } = floor
  const { contract, member, model } = position.holding
  if (!position.contracts) return errors.position
  const mark = accounts.mark(position)
  const orders: NewOrder[] = []
  for (const protects of ['profit', 'loss'] as const) {
    const { price, size } = parts[protects]
    if (price instanceof Refusal) return price
    const contracts = contractsIn(size, position.openPrice, contract)
    // A part with neither price nor contracts is left out; only if both are is that refused below.
    if (!price && !contracts) continue
    if (!price) return errors.triggerPrice
    if (contracts < 1) return errors.size
    if (contracts > position.contracts) return errors.closable
    // For a long position at mark price 100, a profit trigger must be above 100 and a loss trigger
    // below it; for a short one it is the reverse.
    const rises = (protects === 'profit') === position.long
    if (rises ? price.lessThanOrEqualTo(mark) : price.greaterThanOrEqualTo(mark)) return errors.reached
    const unit = model === 2 ? 1 : floor.unitOf(member)
    orders.push({ position, opens: false, contracts, unit, protects, trigger: { price, rises } })
  }
  if (!orders.length) return errors.triggerPrice
  for (const order of orders) dealer.accept(order)
  return undefined
}
