/*
 * Turns a requested take-profit and stop-loss into closing orders that wait for a trigger price.
 * Both parts are checked against the position and its mark price before the dealer gets an order,
 * so a refusal of the second leaves nothing behind from the first.
 */
import type { Decimal } from 'decimal.js'
import { Refusal } from '../../core/context'
import type { ContractMarket } from './contractMarket'
import { toContracts } from './margin'
import type { Size } from './margin'
import type { NewOrder } from './orders'
import type { Position } from './positions'
import { errors } from './words'

interface ExitTarget {
  price?: Decimal | Refusal
  size: Size
}

/** Sets take-profit and stop-loss orders for a position. */
export function setExits(
  contractMarket: ContractMarket,
  position: Position,
  parts: Record<'profit' | 'loss', ExitTarget>,
): Refusal | undefined {
  const { accounts, dealer } = contractMarket
  const { contract, member, model } = position.positionPair
  if (!position.contracts) return errors.position
  const mark = accounts.mark(position)
  const orders: NewOrder[] = []
  for (const exitKind of ['profit', 'loss'] as const) {
    const { price, size } = parts[exitKind]
    if (price instanceof Refusal) return price
    // An empty size gives 0 contracts. A size in USDT is converted at the open price, not at the
    // mark or trigger price.
    const contracts = toContracts(size, position.openPrice, contract)
    if (!price && !contracts) continue
    if (!price) return errors.triggerPrice
    if (contracts < 1) return errors.size
    // Each part is compared with the position alone, so for 10 contracts both may cover all 10.
    if (contracts > position.contracts) return errors.closable
    // A long takes profit on a rise and stops its loss on a fall; a short does the reverse. With
    // the mark at 300, a long's profit trigger must be above 300 and its loss trigger below.
    const isRise = (exitKind === 'profit') === position.isLong
    if (isRise ? price.lessThanOrEqualTo(mark) : price.greaterThanOrEqualTo(mark)) return errors.reached
    const unit = model === 2 ? 1 : contractMarket.unitOf(member)
    orders.push({ position, isOpening: false, contracts, unit, exitKind, trigger: { price, isRise } })
  }
  if (!orders.length) return errors.triggerPrice
  for (const order of orders) dealer.placeOrder(order)
  return undefined
}
