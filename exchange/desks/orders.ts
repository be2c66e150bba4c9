import type { TradeSide } from '@common/records/c2c/sides'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../frame/clock'
import type { Member, Refusal } from '../frame/frame'
import type { Translated } from '../frame/wording'
import type { BillKind } from '../money/billKinds'
import type { Journal } from '../money/journal'
import { free, held, house } from '../money/purses'
import type { Purse } from '../money/purses'
import type { Card } from './membersMarket'
import { errors, reasons } from './words'

/** What a member and a desk have agreed upon. */
export interface Deal {
  readonly member: number
  readonly side: TradeSide
  readonly coin: string
  readonly price: Decimal
  readonly amount: Decimal
  /** What the amount costs, in yuan. */
  readonly sum: Decimal
  /** A part of the amount. */
  readonly fee: Decimal
  /** The account that gets the money. */
  readonly card?: Card
}

/**
 * Whose move it is, or how it has ended. A member who buys pays, then the desk hands over the coins; one who sells waits
 * for the desk's money, and then says that it has come.
 */
export type State = 'member' | 'desk' | 'appealed' | 'done' | 'failed' | 'refused'

export interface Order extends Deal {
  readonly id: number
  readonly no: string
  readonly createdAt: number
  /** Its deadlines are counted from then: when it was placed, or when an appeal ended. */
  since: number
  state: State
  /** Whose move it was before the appeal. */
  before?: State
  reason?: Translated
}

/** In ms. */
export interface Pace {
  /** So long a desk takes for its moves. */
  patience: number
  /** So long after an order a purchase can be paid, and a desk pays for a sale; members have twice as long to confirm that. */
  deadline: number
}

interface Desk {
  /** Has what the desk owns. */
  purse: Purse
  /** Stands in the bills. */
  name: string
  kinds: Readonly<Record<TradeSide, BillKind>>
  firstId: number
}

/** One sale in so many is refused by the member's bank. */
const refusedSales = 5

export type DeskOrders = ReturnType<typeof openOrders>

/** The orders of one desk. What members sell lies aside until they have their money, or goes back. */
export function openOrders(clock: Clock, ledger: Journal, pace: Pace, { purse, name, kinds, firstId }: Desk) {
  const orders: Order[] = []
  const readers: ((order: Order) => void)[] = []
  /** What happens to an order if neither side does anything. */
  const expected = new Map<Order, { happen: () => void; callOff: () => void }>()
  let sales = 0
  let refusesNext = false

  const aside = ({ member, no: number }: Order) => held(member, `desk ${number}`)

  function expect(order: Order, after: number, happen: () => void): void {
    forget(order)
    expected.set(order, { happen, callOff: clock.after(Math.max(0, after), () => void hasten(order)) })
  }
  function forget(order: Order): void {
    expected.get(order)?.callOff()
    expected.delete(order)
  }
  function hasten(order: Order): boolean {
    const next = expected.get(order)
    forget(order)
    next?.happen()
    return next !== undefined
  }

  function place(deal: Deal): Order | Refusal {
    const id = firstId + orders.length
    const number = `${Math.floor(clock.now() / 1000)}${id}`
    const order: Order = {
      ...deal,
      id,
      no: number,
      createdAt: clock.now(),
      since: clock.now(),
      state: 'member',
    }
    const refusal =
      order.side === 'seller'
        ? ledger.move(free(order.member), aside(order), order.coin, order.amount)
        : undefined
    if (refusal) return refusal
    orders.push(order)
    turnTo(order, order.side === 'buyer' ? 'member' : 'desk')
    for (const read of readers) read(order)
    return order
  }

  function turnTo(order: Order, state: 'member' | 'desk'): void {
    const { side, since } = order
    order.state = state
    const left = since + pace.deadline - clock.now()
    if (state === 'member')
      expect(order, side === 'buyer' ? left : left + pace.deadline, () => passDeadline(order))
    else if (side === 'buyer') expect(order, pace.patience, () => complete(order))
    else if (pace.patience < left) expect(order, pace.patience, () => payOut(order))
    else expect(order, left, () => passDeadline(order))
  }

  function payOut(order: Order): void {
    const isRefused = refusesNext || ++sales % refusedSales === 0
    refusesNext = false
    if (isRefused) fail(order, 'refused', reasons.cardRefused)
    else turnTo(order, 'member')
  }

  function complete(order: Order): void {
    const { side, member, coin, amount, fee } = order
    forget(order)
    order.state = 'done'
    if (side === 'buyer')
      ledger.move(purse, free(member), coin, amount.minus(fee), {
        received: { kind: kinds.buyer, name, fee },
      })
    else ledger.move(aside(order), purse, coin, amount, { paid: { kind: kinds.seller, name, fee } })
    ledger.move(purse, house.fees, coin, fee)
  }

  function fail(order: Order, state: 'failed' | 'refused', reason?: Translated): void {
    forget(order)
    Object.assign(order, { state, reason })
    if (order.side === 'seller') ledger.move(aside(order), free(order.member), order.coin, order.amount)
  }

  /** A purchase that wasn't paid is off, as is a sale; money that has been sent is believed to have come. */
  function passDeadline(order: Order): void {
    const isPurchase = order.side === 'buyer'
    if (order.state === 'member' && !isPurchase) complete(order)
    else if (order.state === (isPurchase ? 'member' : 'desk'))
      fail(order, 'failed', isPurchase ? reasons.notPaid : reasons.notPaidOut)
  }

  return {
    place,
    /** Is one of his orders not over yet? */
    isOpenFor: (member: number): boolean =>
      orders.some((order) => order.member === member && ['member', 'desk', 'appealed'].includes(order.state)),
    onPlace: (read: (order: Order) => void) => void readers.push(read),
    complete,
    fail,
    /** The newest first. */
    of: (member: Member, side: TradeSide): Order[] =>
      orders.filter((order) => order.member === member.user.id && order.side === side).reverse(),
    /** Lets a member do something with his order, as long as it is his move. */
    move(order: Order | undefined, act: (order: Order) => void): Refusal | undefined {
      if (!order) return errors.unknownOrder
      if (order.state !== 'member') return errors.movedOn
      act(order)
      return undefined
    },
    /** The member has paid. */
    handOn: (order: Order) => turnTo(order, 'desk'),

    /** The support looks into it: nothing moves until the member takes his appeal back. */
    appeal(order: Order): void {
      if (order.state !== 'member' && order.state !== 'desk') return
      forget(order)
      Object.assign(order, { before: order.state, state: 'appealed' })
    },
    endAppeal(order: Order | undefined): Refusal | undefined {
      if (!order) return errors.unknownOrder
      if (order.state !== 'appealed') return errors.movedOn
      order.since = clock.now()
      turnTo(order, order.before === 'desk' ? 'desk' : 'member')
      return undefined
    },

    /** The member's bank refuses the money for the next sale. */
    refuseNext: () => void (refusesNext = true),
    /** By its number, or the last one. */
    find: (number?: string) => (number ? orders.find((order) => order.no === number) : orders.at(-1)),
    /** What comes next happens now. */
    hasten,
    passDeadline,
  }
}
