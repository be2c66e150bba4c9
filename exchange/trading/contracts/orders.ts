import type { AmountUnit, ContractOrder, ContractOrderStatus } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../../frame/clock'
import { nothing } from '../../money/amounts'
import type { Coupon } from '../../money/coupons'
import { orderMargin } from '../../money/purses'
import type { MemberPurse } from '../../money/purses'
import type { Position } from './positions'

export interface Order extends NewOrder {
  readonly id: number
  readonly number: string
  /** Holds what it may cost. */
  readonly purse: MemberPurse
  status: ContractOrderStatus
  filled: number
  /** Of what was filled. */
  value: Decimal
  fee: Decimal
  feeByCoupon: Decimal
  readonly createdAt: number
  /** Of its last fill, or of its end. */
  completedAt?: number
  /** Its position had this one when it ended; until then it follows that. */
  leverage?: number
  /** Orders that protect what it has opened. */
  guards?: Order[]
  /** Ends when this one is reached. */
  rival?: Order
}

export interface NewOrder {
  /** The position that it adds to, or takes from. */
  readonly position: Position
  readonly opens: boolean
  contracts: number
  /** How its member counts. */
  readonly unit: AmountUnit
  /** None: at the market. */
  readonly price?: Decimal
  /** It sleeps until this price is reached. */
  trigger?: Trigger
  /** Closes the position at a profit or a loss. */
  readonly protects?: 'profit' | 'loss'
  /** What is to protect the contracts that it opens. */
  readonly takeProfit?: Decimal
  readonly stopLoss?: Decimal
  readonly coupon?: Coupon
}

export interface Trigger {
  readonly price: Decimal
  /** The price has to rise to it, or to fall. */
  readonly rises: boolean
  fired?: boolean
}

/** Opening a long and closing a short both buy. */
export const buys = ({ opens, position }: Pick<NewOrder, 'opens' | 'position'>) => opens === position.long
export const left = ({ contracts, filled }: Order) => contracts - filled
export const isOpen = ({ status }: Order) => status === 'ENTRUST_ING' || status === 'PARTLY'
export const sleeps = ({ trigger }: Pick<NewOrder, 'trigger'>) => Boolean(trigger && !trigger.fired)

export type OrderBooks = ReturnType<typeof openOrderBooks>

/** Every member's orders, the oldest first. */
export function openOrderBooks(clock: Pick<Clock, 'now'>) {
  const books = new Map<number, { open: Map<number, Order>; past: Order[] }>()
  let count = 0
  const bookOf = (member: number) => {
    const book = books.get(member) ?? { open: new Map<number, Order>(), past: [] }
    books.set(member, book)
    return book
  }

  return {
    write(order: NewOrder): Order {
      const id = ++count
      const { member } = order.position.holding
      const now = clock.now()
      const written: Order = {
        ...order,
        id,
        number: `${now}${String(id).padStart(6, '0')}`,
        purse: orderMargin(member, id),
        status: 'ENTRUST_ING',
        filled: 0,
        value: nothing,
        fee: nothing,
        feeByCoupon: nothing,
        createdAt: now,
      }
      bookOf(member).open.set(id, written)
      return written
    },
    end(order: Order, status: ContractOrderStatus): void {
      const book = bookOf(order.position.holding.member)
      if (!book.open.delete(order.id)) return
      order.status = status
      order.completedAt = clock.now()
      order.leverage = order.position.holding.leverage
      book.past.push(order)
    },
    open: (member: number): Order[] => [...(books.get(member)?.open.values() ?? [])],
    past: (member: number): readonly Order[] => books.get(member)?.past ?? [],
    find(member: number, id: string): Order | undefined {
      const book = books.get(member)
      return (
        book?.open.get(Number(id)) ??
        [...(book?.open.values() ?? []), ...(book?.past ?? [])].find(
          (order) => String(order.id) === id || order.number === id,
        )
      )
    },
  }
}

/** A trigger order is an ordinary one from the moment on that its price is reached. */
export const typeOf = (order: Order): ContractOrder['type'] =>
  order.protects || sleeps(order) ? 'SPOT_LIMIT' : order.price ? 'LIMIT_PRICE' : 'MARKET_PRICE'
