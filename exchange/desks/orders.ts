/*
 * Runs the orders of one desk from their placing to their end, and moves coins in the ledger along
 * with the state. An order has at most one scheduled step, either the desk's own move or a
 * deadline, and each change of state replaces or cancels it. Purchases go from the member's
 * payment to the desk's delivery; sales go from the desk's payout to the member's confirmation. An
 * appeal stops the clock, and its end starts the deadlines afresh. Whoever completes or fails an
 * order must first know that it is still open.
 */
import type { TradeSide } from '@common/records/c2c/sides'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../core/clock'
import type { Member, Refusal } from '../core/context'
import type { Translated } from '../core/wording'
import type { BillKind } from '../money/billKinds'
import type { Ledger } from '../money/journal'
import { free, held, house } from '../money/ledgerAccounts'
import type { LedgerAccount } from '../money/ledgerAccounts'
import type { Card } from './membersMarket'
import { errors, reasons } from './words'

/**
 * The caller works out price, amount, sum and fee beforehand. Nothing here recalculates them, so
 * an order keeps its price when the market moves.
 */
export interface OrderTerms {
  readonly member: number
  readonly side: TradeSide
  readonly coin: string
  readonly price: Decimal
  readonly amount: Decimal
  /** In yuan. */
  readonly sum: Decimal
  /** In coins, included in the amount. */
  readonly fee: Decimal
  readonly card?: Card
}

/**
 * Whose step is next, or how the order has ended. A buyer pays, then the desk delivers. A seller waits for
 * the desk's money, then confirms it.
 */
export type State = 'member' | 'desk' | 'appealed' | 'done' | 'failed' | 'refused'

export interface Order extends OrderTerms {
  readonly id: number
  readonly orderNo: string
  readonly createdAt: number
  /** Deadlines count from here: the time of the order, or the end of an appeal. */
  deadlinesFrom: number
  state: State
  /**
   * Set by an appeal, so that its end can return the order to the side whose turn it was.
   */
  stateBefore?: State
  reason?: Translated
}

/**
 * Read whenever a step is scheduled: a change applies to later steps, not to those already
 * waiting.
 */
export interface Pace {
  stepMs: number
  /** For purchases, and for desks to pay for sales. Members have twice as long to confirm the money. */
  deadlineMs: number
}

interface Desk {
  account: LedgerAccount
  /** Shown in the bills. */
  name: string
  /**
   * Keyed by the member's side, not the desk's.
   */
  kinds: Readonly<Record<TradeSide, BillKind>>
  firstId: number
}

/**
 * Sales number 5, 10, 15 and so on are refused by the bank when the desk pays out.
 */
const refusedSaleInterval = 5

export type DeskOrders = ReturnType<typeof createDeskOrders>

/** Sold coins are held until the money has arrived, and returned if the order fails. */
export function createDeskOrders(
  clock: Clock,
  ledger: Ledger,
  pace: Pace,
  { account, name, kinds, firstId }: Desk,
) {
  // In order of placing. Orders are never removed, because the next id is counted from the length.
  const orders: Order[] = []
  const listeners: ((order: Order) => void)[] = []
  /** The next step of an order if neither side acts. */
  const scheduled = new Map<Order, { run: () => void; cancel: () => void }>()
  let sales = 0
  let isNextRefused = false

  // Each sale holds its coins under its own order number, so ending one leaves the coins of the
  // member's other sales alone.
  const heldAccount = ({ member, orderNo }: Order) => held(member, `desk ${orderNo}`)

  // Replaces whatever step was waiting. A deadline that has already passed becomes a delay of 0.
  function scheduleStep(order: Order, after: number, run: () => void): void {
    cancelStep(order)
    scheduled.set(order, {
      run,
      cancel: clock.after(Math.max(0, after), () => void runNextStep(order)),
    })
  }
  function cancelStep(order: Order): void {
    scheduled.get(order)?.cancel()
    scheduled.delete(order)
  }
  // Serves both the clock and callers that don't want to wait for it. The entry is removed before
  // the step runs, because the step may schedule the next one, which a later removal would delete.
  // Returns false if nothing was waiting.
  function runNextStep(order: Order): boolean {
    const next = scheduled.get(order)
    cancelStep(order)
    next?.run()
    return next !== undefined
  }

  function place(terms: OrderTerms): Order | Refusal {
    // With a first id of 60,001 and two orders in the list, the third gets 60,003. The order
    // number is the time in seconds followed by that id.
    const id = firstId + orders.length
    const orderNo = `${Math.floor(clock.now() / 1000)}${id}`
    const order: Order = {
      ...terms,
      id,
      orderNo,
      createdAt: clock.now(),
      deadlinesFrom: clock.now(),
      state: 'member',
    }
    // The coins are held before the order is listed, so a refusal by the ledger leaves no order
    // behind. A purchase takes no coins from the member and can't be refused here.
    const refusal =
      order.side === 'seller'
        ? ledger.move(free(order.member), heldAccount(order), order.coin, order.amount)
        : undefined
    if (refusal) return refusal
    orders.push(order)
    // Comes before the listeners, so that they see an order whose state and next step are already
    // set.
    waitFor(order, order.side === 'buyer' ? 'member' : 'desk')
    for (const listener of listeners) listener(order)
    return order
  }

  // Passes the turn and schedules what happens if nobody acts. With a deadline of 15 minutes, a
  // buyer has 15 minutes to pay and a seller 30 to confirm, both counted from `deadlinesFrom` and
  // not from this call. The desk's delivery of a purchase has no deadline. A payout that wouldn't
  // fit before the deadline is replaced by the deadline itself.
  function waitFor(order: Order, state: 'member' | 'desk'): void {
    const { side, deadlinesFrom } = order
    order.state = state
    const remainingMs = deadlinesFrom + pace.deadlineMs - clock.now()
    if (state === 'member')
      scheduleStep(order, side === 'buyer' ? remainingMs : remainingMs + pace.deadlineMs, () =>
        passDeadline(order),
      )
    else if (side === 'buyer') scheduleStep(order, pace.stepMs, () => complete(order))
    else if (pace.stepMs < remainingMs) scheduleStep(order, pace.stepMs, () => payOut(order))
    else scheduleStep(order, remainingMs, () => passDeadline(order))
  }

  function payOut(order: Order): void {
    // A refusal asked for through `refuseNext` skips the counter, so it doesn't bring the next
    // regular refusal closer.
    const isRefused = isNextRefused || ++sales % refusedSaleInterval === 0
    isNextRefused = false
    if (isRefused) fail(order, 'refused', reasons.cardRefused)
    else waitFor(order, 'member')
  }

  // Buying 100 coins with a fee of 0.2 gives the member 99.8; selling 100 takes all 100 from the
  // held account. Either way the desk's account passes the 0.2 on to the house. The state isn't
  // tested here, and a second call would move the coins again, so callers must make sure that the
  // order is open.
  function complete(order: Order): void {
    const { side, member, coin, amount, fee } = order
    cancelStep(order)
    order.state = 'done'
    if (side === 'buyer')
      ledger.move(account, free(member), coin, amount.minus(fee), {
        received: { kind: kinds.buyer, name, fee },
      })
    else ledger.move(heldAccount(order), account, coin, amount, { paid: { kind: kinds.seller, name, fee } })
    ledger.move(account, house.fees, coin, fee)
  }

  // A sale returns the full amount, fee included, since the fee is only taken on completion. A
  // purchase has nothing to return. Like `complete`, it relies on the caller for the state.
  function fail(order: Order, state: 'failed' | 'refused', reason?: Translated): void {
    cancelStep(order)
    order.state = state
    order.reason = reason
    if (order.side === 'seller') ledger.move(heldAccount(order), free(order.member), order.coin, order.amount)
  }

  /** Unpaid orders fail. Money that was sent but not confirmed counts as received. */
  function passDeadline(order: Order): void {
    // An order whose state doesn't fit is left alone, such as a purchase already declared paid,
    // which waits for the desk.
    const isPurchase = order.side === 'buyer'
    if (order.state === 'member' && !isPurchase) complete(order)
    else if (order.state === (isPurchase ? 'member' : 'desk'))
      fail(order, 'failed', isPurchase ? reasons.notPaid : reasons.notPaidOut)
  }

  return {
    place,
    // An appealed order still counts as open.
    hasOpenOrder: (member: number): boolean =>
      orders.some((order) => order.member === member && ['member', 'desk', 'appealed'].includes(order.state)),
    onPlace: (read: (order: Order) => void) => void listeners.push(read),
    complete,
    fail,
    // Newest first. The reversal works on the filtered copy and leaves the list itself in order.
    of: (member: Member, side: TradeSide): Order[] =>
      orders.filter((order) => order.member === member.user.id && order.side === side).reverse(),
    // Guards steps that belong to the member: the order must exist and it must be the member's
    // turn, or `run` isn't called. This keeps a repeated confirmation from completing a sale
    // twice.
    runMemberStep(order: Order | undefined, run: (order: Order) => void): Refusal | undefined {
      if (!order) return errors.unknownOrder
      if (order.state !== 'member') return errors.movedOn
      run(order)
      return undefined
    },
    declarePaid: (order: Order) => waitFor(order, 'desk'),

    // Orders that have ended or are already appealed are ignored; a second appeal would otherwise
    // overwrite `stateBefore`.
    appeal(order: Order): void {
      if (order.state !== 'member' && order.state !== 'desk') return
      cancelStep(order)
      order.stateBefore = order.state
      order.state = 'appealed'
    },
    // The deadlines start again in full, so time spent before or during the appeal doesn't count.
    endAppeal(order: Order | undefined): Refusal | undefined {
      if (!order) return errors.unknownOrder
      if (order.state !== 'appealed') return errors.movedOn
      order.deadlinesFrom = clock.now()
      waitFor(order, order.stateBefore === 'desk' ? 'desk' : 'member')
      return undefined
    },

    refuseNext: () => void (isNextRefused = true),
    // Without an order number, gives the latest order.
    find: (orderNo?: string) => (orderNo ? orders.find((order) => order.orderNo === orderNo) : orders.at(-1)),
    runNextStep,
    passDeadline,
  }
}
