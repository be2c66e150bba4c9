/*
 * Places take-profit and stop-loss orders that close an open position. Both targets are checked
 * before either is placed, so a refusal of the second leaves no order from the first.
 */
import type { Decimal } from 'decimal.js'
import { Refusal } from '../../core/context'
import type { ContractMarket } from './contractMarket'
import { toContracts } from './margin'
import type { Size } from './margin'
import type { NewOrder } from './orders'
import type { Position } from './positions'
import { errors } from './words'

interface TpSlTarget {
  price?: Decimal | Refusal
  size: Size
}

export function setTpSl(
  contractMarket: ContractMarket,
  position: Position,
  targets: Record<'profit' | 'loss', TpSlTarget>,
): Refusal | undefined {
  const { accounts, engine } = contractMarket
  const { contract } = position.positionPair
  const unit = contractMarket.unitOf(position.positionPair)
  if (!position.contracts) return errors.position
  const mark = accounts.mark(position)
  const orders: NewOrder[] = []
  for (const tpSlKind of ['profit', 'loss'] as const) {
    const { price, size } = targets[tpSlKind]
    if (price instanceof Refusal) return price
    const contracts = toContracts(size, position.openPrice, contract)
    // A target with neither price nor size was left empty and is skipped; a size without a price
    // is refused.
    if (!price && !contracts) continue
    if (!price) return errors.triggerPrice
    if (contracts < 1) return errors.size
    if (contracts > position.contracts) return errors.closable
    // The profit of a long position and the loss of a short one lie above. With a mark price of
    // 100, a long position's take-profit has to be over 100, and its stop-loss under it.
    const isRise = (tpSlKind === 'profit') === position.isLong
    if (isRise ? price.lessThanOrEqualTo(mark) : price.greaterThanOrEqualTo(mark)) return errors.reached
    orders.push({ position, isOpening: false, contracts, unit, tpSlKind, trigger: { price, isRise } })
  }
  if (!orders.length) return errors.triggerPrice
  for (const order of orders) engine.placeOrder(order)
  return undefined
}
