/*
 * Turns a request to close a position into an order for the matching engine, or into a refusal.
 * Closing everything goes through the same path after the waiting closing orders are cancelled.
 */
import type { Decimal } from 'decimal.js'
import type { Refusal } from '../../core/context'
import { toDecimal } from '../../money/amounts'
import type { Coupon } from '../../money/coupons'
import type { ContractMarket } from './contractMarket'
import type { Order } from './orders'
import { closable } from './positions'
import type { Position } from './positions'
import { errors } from './words'

export interface CloseRequest {
  position: Position
  contracts: number
  price?: Decimal
  triggerPrice?: Decimal
  coupon?: Coupon
}

export function closePosition(
  contractMarket: ContractMarket,
  { position, contracts, price, triggerPrice, coupon }: CloseRequest,
): Order | Refusal {
  if (!position.contracts) return errors.position
  if (contracts < 1) return errors.size
  if (contracts > closable(position)) return errors.closable
  // The trigger's direction follows from the current mark price: at a mark of 100, a trigger of
  // 110 waits for a rise and one of 90 for a fall. An equal price counts as a fall.
  return contractMarket.engine.placeOrder({
    position,
    isOpening: false,
    contracts,
    unit: contractMarket.unitOf(position.positionPair),
    price,
    trigger: triggerPrice && {
      price: triggerPrice,
      isRise: triggerPrice.greaterThan(toDecimal(contractMarket.accounts.mark(position))),
    },
    coupon,
  })
}

/** Also cancels the position's closing orders. */
export function closeAll(
  contractMarket: ContractMarket,
  position: Position,
  coupon?: Coupon,
): Order | Refusal {
  if (!position.contracts) return errors.position
  // Comes first because waiting closing orders keep contracts for themselves, and asking for the
  // full size would then be refused.
  contractMarket.engine.cancelClosingOrders(position)
  return closePosition(contractMarket, { position, contracts: position.contracts, coupon })
}
