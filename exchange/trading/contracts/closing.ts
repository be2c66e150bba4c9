import type { Decimal } from 'decimal.js'
import type { Refusal } from '../../frame/frame'
import { exact } from '../../money/amounts'
import type { Coupon } from '../../money/coupons'
import type { Floor } from './floor'
import type { Order } from './orders'
import { closable } from './positions'
import type { Position } from './positions'
import { errors } from './words'

export interface Closure {
  position: Position
  contracts: number
  /** None: at the market. */
  price?: Decimal
  triggerPrice?: Decimal
  coupon?: Coupon
}

/** Closes a part of a position, or all of it: at once, or when the price has come. */
export function close(
  floor: Floor,
  { position, contracts, price, triggerPrice, coupon }: Closure,
): Order | Refusal {
  if (!position.contracts) return errors.position
  if (contracts < 1) return errors.size
  if (contracts > closable(position)) return errors.closable
  const { member, model } = position.holding
  return floor.dealer.accept({
    position,
    opens: false,
    contracts,
    unit: model === 2 ? 1 : floor.unitOf(member),
    price,
    trigger: triggerPrice && {
      price: triggerPrice,
      rises: triggerPrice.greaterThan(exact(floor.accounts.mark(position))),
    },
    coupon,
  })
}

/** Closes all of a position at the market, and ends the orders that were to close it. */
export function closeAll(floor: Floor, position: Position, coupon?: Coupon): Order | Refusal {
  if (!position.contracts) return errors.position
  floor.dealer.endClosings(position)
  return close(floor, { position, contracts: position.contracts, coupon })
}
