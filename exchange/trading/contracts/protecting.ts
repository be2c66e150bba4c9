import type { Decimal } from 'decimal.js'
import { Refusal } from '../../frame/frame'
import type { Floor } from './floor'
import { contractsIn } from './margin'
import type { Size } from './margin'
import type { NewOrder } from './orders'
import type { Position } from './positions'
import { no } from './words'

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
  if (!position.contracts) return no.position
  const mark = accounts.mark(position)
  const orders: NewOrder[] = []
  for (const protects of ['profit', 'loss'] as const) {
    const { price, size } = parts[protects]
    if (price instanceof Refusal) return price
    const contracts = contractsIn(size, position.openPrice, contract)
    if (!price && !contracts) continue
    if (!price) return no.triggerPrice
    if (contracts < 1) return no.size
    if (contracts > position.contracts) return no.closable
    const rises = (protects === 'profit') === position.long
    if (rises ? price.lessThanOrEqualTo(mark) : price.greaterThanOrEqualTo(mark)) return no.reached
    const unit = model === 2 ? 1 : floor.unitOf(member)
    orders.push({ position, opens: false, contracts, unit, protects, trigger: { price, rises } })
  }
  if (!orders.length) return no.triggerPrice
  for (const order of orders) dealer.accept(order)
  return undefined
}
