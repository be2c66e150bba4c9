/*
 * Describes contract orders and keeps them in memory, member by member. A request becomes a placed
 * order in addOrder, which gives it an id, a number and empty fill totals and files it as open.
 * The same object then carries its fills and status until end moves it to the past list. The small
 * predicates derive an order's state from its fields, so changing a field changes their answers at
 * once.
 */
import type { AmountUnit, ContractOrder, ContractOrderStatus } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../../core/clock'
import { zero } from '../../money/amounts'
import type { Coupon } from '../../money/coupons'
import { orderMargin } from '../../money/ledgerAccounts'
import type { MemberAccount } from '../../money/ledgerAccounts'
import type { Position } from './positions'

export interface Order extends NewOrder {
  readonly id: number
  readonly number: string
  /** Holds the order's maximum cost. */
  readonly ledgerAccount: MemberAccount
  status: ContractOrderStatus
  filled: number
  /** The value of the filled contracts. */
  value: Decimal
  fee: Decimal
  feeByCoupon: Decimal
  readonly createdAt: number
  /** The time of the last fill, or of the end. */
  completedAt?: number
  /** Set at the end. Until then the position's leverage applies. */
  leverage?: number
  tpSlOrders?: Order[]
  /** Cancelled when this order is triggered. */
  linkedOrder?: Order
}

export interface NewOrder {
  readonly position: Position
  readonly isOpening: boolean
  contracts: number
  readonly unit: AmountUnit
  /**
   * Without a price, orderType reports a market order, unless this is a take-profit or stop-loss
   * or still waits for its trigger.
   */
  readonly price?: Decimal
  trigger?: Trigger
  readonly tpSlKind?: 'profit' | 'loss'
  /** Prices for the contracts that it opens. */
  readonly takeProfit?: Decimal
  readonly stopLoss?: Decimal
  readonly coupon?: Coupon
}

export interface Trigger {
  readonly price: Decimal
  readonly isRise: boolean
  /**
   * addOrder copies the request shallowly, so the request and the placed order share this trigger
   * object.
   */
  isTriggered?: boolean
}

/** Opening a long and closing a short are both purchases. */
export const isBuy = ({ isOpening, position }: Pick<NewOrder, 'isOpening' | 'position'>) =>
  isOpening === position.isLong
/** For lists of both: prices trigger orders and liquidate positions. */
export const isOrder = (item: Order | Position): item is Order => 'isOpening' in item
export const remaining = ({ contracts, filled }: Order) => contracts - filled
export const isOpen = ({ status }: Order) => status === 'ENTRUST_ING' || status === 'PARTLY'
export const isInactive = ({ trigger }: Pick<NewOrder, 'trigger'>) => Boolean(trigger && !trigger.isTriggered)

export type OrderStore = ReturnType<typeof createOrderStore>

export function createOrderStore(clock: Pick<Clock, 'now'>) {
  const ordersByMember = new Map<number, { open: Map<number, Order>; past: Order[] }>()
  let count = 0
  // Creates the entry of a member seen for the first time. The readers below use the map directly,
  // so asking creates none.
  const ordersOf = (member: number) => {
    const orders = ordersByMember.get(member) ?? { open: new Map<number, Order>(), past: [] }
    ordersByMember.set(member, orders)
    return orders
  }

  return {
    addOrder(order: NewOrder): Order {
      const id = ++count
      const { member } = order.position.positionPair
      const now = clock.now()
      const placed: Order = {
        ...order,
        id,
        number: `${now}${String(id).padStart(6, '0')}`,
        ledgerAccount: orderMargin(member, id),
        status: 'ENTRUST_ING',
        filled: 0,
        value: zero,
        fee: zero,
        feeByCoupon: zero,
        createdAt: now,
      }
      ordersOf(member).open.set(id, placed)
      return placed
    },
    end(order: Order, status: ContractOrderStatus): void {
      const orders = ordersOf(order.position.positionPair.member)
      // A second call finds nothing to delete and stops here, so the first status and time stay
      // and the order isn't listed twice.
      if (!orders.open.delete(order.id)) return
      order.status = status
      order.completedAt = clock.now()
      // Copied now, because the pair's leverage can still change and past orders have to keep the
      // one they ended with.
      order.leverage = order.position.positionPair.leverage
      orders.past.push(order)
    },
    // Returns a copy, so callers can end orders while looping over it.
    open: (member: number): Order[] => [...(ordersByMember.get(member)?.open.values() ?? [])],
    past: (member: number): readonly Order[] => ordersByMember.get(member)?.past ?? [],
    // Accepts an id or an order number. The number is the time followed by the padded id: id 42 at
    // 1700000000000 gives 1700000000000000042. That is no key of the open map, so it is found by
    // comparing text.
    find(member: number, id: string): Order | undefined {
      const orders = ordersByMember.get(member)
      return (
        orders?.open.get(Number(id)) ??
        [...(orders?.open.values() ?? []), ...(orders?.past ?? [])].find(
          (order) => String(order.id) === id || order.number === id,
        )
      )
    },
  }
}

/** A triggered order counts as an ordinary one. */
export const orderType = (order: Order): ContractOrder['type'] =>
  order.tpSlKind || isInactive(order) ? 'SPOT_LIMIT' : order.price ? 'LIMIT_PRICE' : 'MARKET_PRICE'
