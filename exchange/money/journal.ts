import type { Decimal } from 'decimal.js'
import type { Clock } from '../frame/clock'
import { refuse } from '../frame/frame'
import type { Refusal } from '../frame/frame'
import type { Wording } from '../frame/wording'
import { exact, finest, nothing } from './amounts'
import { billKinds } from './billKinds'
import type { BillKind } from './billKinds'
import type { AccountKind, MemberPurse, Purse } from './purses'

/**
 * All money of the exchange. It lies in purses (`purses.ts` makes them) and changes place by `move` alone, so that
 * the sum over all purses of a coin is always 0: what members own is what the rest of the world has given for it.
 *
 *     const refusal = journal.move(free(member), held(member, order), 'USDT', cost)
 *     if (refusal) return refusal
 *
 * A member sees a movement as a bill when it brings one: `paid` is the bill of the payer, `received` that of
 * the receiver. What a trade costs is kept back from its proceeds, so that a bill's amount is always what the
 * account has gained or lost, and its fee is a part of that.
 *
 *     journal.moveAll(
 *       [held(member, order), outside.market, 'USDT', cost, { paid: { kind: 'buy', name: 'BTC/USDT' } }],
 *       [outside.market, free(member), 'BTC', net, { received: { kind: 'buy', name: 'BTC/USDT', fee } }],
 *       [outside.market, house.fees, 'BTC', fee],
 *     )
 */
export type Journal = ReturnType<typeof openJournal>

export interface Reason {
  readonly paid?: Bill
  readonly received?: Bill
}

/** What a bill says beside time, coin and amount. */
export interface Bill {
  readonly kind: BillKind
  /** The pair, the other member, or what else it was about. */
  readonly name?: Wording
  /** Where the row doesn't count the money that moved: contracts, for example. */
  readonly amount?: Decimal
  /** As a positive amount, like the two below. */
  readonly fee?: Decimal
  /** What was traded, in USDT. Nothing where a coupon has paid for the position. */
  readonly turnover?: Decimal
  /** What the smallest step of the traded quantity was worth, in USDT. */
  readonly lot?: Decimal
  /** The part of the fee that a coupon has paid. */
  readonly coupon?: Decimal
  readonly bonus?: Decimal
  /** Negative for a loss. */
  readonly profit?: Decimal
  /** The liquidation price that was reached. */
  readonly price?: Decimal
  /** Funds of the trial coupon that the position was opened with. */
  readonly trial?: Decimal
  /** The other member of a transfer, and what he has written about it. */
  readonly partner?: string
  readonly note?: string
  /** The member has wanted it so. */
  readonly isOwnWish?: boolean
  /** The coins have left the exchange only to come back: this is no deposit. */
  readonly isRoundTrip?: boolean
}

export interface BookedBill extends Bill {
  readonly member: number
  readonly time: number
  readonly account: AccountKind
  readonly coin: string
  readonly amount: Decimal
}

export type Movement = [from: Purse, to: Purse, coin: string, amount: Decimal.Value, reason?: Reason]

export const balanceTooSmall = refuse({
  en: 'Your balance is too small.',
  zh_CN: '余额不足',
  zh_TW: '餘額不足',
  jp: '残高が不足しています。',
  kor: '잔액이 부족합니다.',
  vn: 'Số dư không đủ.',
})

export function openJournal(clock: Pick<Clock, 'now'>) {
  /** By coin, then by the purse's name; and the same again for all purses of a kind that a member has. */
  const balances = new Map<string, Map<string, Decimal>>()
  const totals = new Map<string, Decimal>()
  const bills = new Map<number, BookedBill[]>()
  const readers: ((bill: BookedBill) => void)[] = []

  const balance = ({ name }: Purse, coin: string): Decimal => balances.get(coin)?.get(name) ?? nothing
  const total = (member: number, kind: MemberPurse['kind'], coin: string): Decimal =>
    totals.get(`${member} ${kind} ${coin}`) ?? nothing

  function change(purse: Purse, coin: string, by: Decimal): void {
    const purses = balances.get(coin) ?? new Map<string, Decimal>()
    balances.set(coin, purses)
    put(purses, purse.name, balance(purse, coin).plus(by))
    if ('member' in purse)
      put(totals, `${purse.member} ${purse.kind} ${coin}`, total(purse.member, purse.kind, coin).plus(by))
  }

  function write(purse: Purse, coin: string, change: Decimal, bill?: Bill): BookedBill[] {
    if (!bill || !('member' in purse)) return []
    const its = bills.get(purse.member) ?? []
    bills.set(purse.member, its)
    const allowed: readonly AccountKind[] = billKinds[bill.kind].accounts
    const account = allowed.find((each) => each === purse.account) ?? billKinds[bill.kind].accounts[0]
    const { member } = purse
    const booked = { ...bill, member, time: clock.now(), account, coin, amount: bill.amount ?? change }
    its.push(booked)
    return [booked]
  }

  /** All of them or, when one would take more from a member's purse than it holds, none. */
  function moveAll(...movements: Movement[]): Refusal | undefined {
    const done: [Purse, Purse, string, Decimal][] = []
    for (const [from, to, coin, value] of movements) {
      const amount = exact(value).toDecimalPlaces(finest)
      if (!amount.isFinite() || amount.lessThan(0))
        throw new Error(`${value} ${coin} can't move from "${from.name}" to "${to.name}"`)
      if ('member' in from && balance(from, coin).lessThan(amount)) {
        for (const [giver, taker, its, back] of done.reverse()) {
          change(taker, its, back.negated())
          change(giver, its, back)
        }
        return balanceTooSmall
      }
      change(from, coin, amount.negated())
      change(to, coin, amount)
      done.push([from, to, coin, amount])
    }
    const written = done.flatMap(([from, to, coin, amount], index) => {
      const reason = movements[index]?.[4]
      return [
        ...write(from, coin, amount.negated(), reason?.paid),
        ...write(to, coin, amount, reason?.received),
      ]
    })
    // They may move money themselves.
    for (const bill of written) for (const read of readers) read(bill)
    return undefined
  }

  return {
    moveAll,
    /** Moves an amount of 0 or more, or says why not. */
    move: (...movement: Movement): Refusal | undefined => moveAll(movement),
    balance,
    /** What all purses of one kind hold for a member: everything that his orders hold, for example. */
    total,
    /** A member's bills, the oldest first. */
    bills: (member: number): readonly BookedBill[] => bills.get(member) ?? [],
    /** Hears of every bill from now on, once its money has moved: what members do with it brings them rewards. */
    read: (reader: (bill: BookedBill) => void) => void readers.push(reader),
    /** What all purses hold together, of each coin that ever moved. Anything but 0 is a fault. */
    sums: (): Record<string, Decimal> =>
      Object.fromEntries(
        [...balances].map(([coin, purses]) => [
          coin,
          [...purses.values()].reduce((a, b) => a.plus(b), nothing),
        ]),
      ),
  }
}

/** An empty purse leaves nothing behind, as every order has one of its own. */
function put(purses: Map<string, Decimal>, name: string, amount: Decimal): void {
  if (amount.isZero()) purses.delete(name)
  else purses.set(name, amount)
}
