import type { Decimal } from 'decimal.js'
import type { Clock } from '../core/clock'
import { refuse } from '../core/context'
import type { Refusal } from '../core/context'
import type { Wording } from '../core/wording'
import { toDecimal, maxDecimals, zero } from './amounts'
import { billKinds } from './billKinds'
import type { BillKind } from './billKinds'
import type { AccountKind, MemberAccount, LedgerAccount } from './ledgerAccounts'

/**
 * Double-entry bookkeeping: the sum over all ledger accounts of a coin is always 0. `paid` creates a bill for
 * the payer, `received` one for the receiver. A bill's amount is the change of the balance, after the fee.
 */
export type Ledger = ReturnType<typeof createLedger>

export interface Reason {
  readonly paid?: Bill
  readonly received?: Bill
}

export interface Bill {
  readonly kind: BillKind
  /** The pair, the other member, or another subject. */
  readonly name?: Wording
  /** Replaces the moved amount, for example in contract trades. */
  readonly amount?: Decimal
  /** Positive, like the two below. */
  readonly fee?: Decimal
  /** The traded value in USDT. Missing when a coupon has paid for the position. */
  readonly turnover?: Decimal
  /** The value of the smallest order step, in USDT. */
  readonly lot?: Decimal
  /** The part of the fee that a coupon has covered. */
  readonly coupon?: Decimal
  readonly bonus?: Decimal
  readonly profit?: Decimal
  /** The liquidation price that was reached. */
  readonly price?: Decimal
  /** Funds of the position's trial coupon. */
  readonly trial?: Decimal
  /** The other member of a transfer, and the transfer's note. */
  readonly partner?: string
  readonly note?: string
  /** The member has requested it. */
  readonly isRequested?: boolean
  /** The coins come from a withdrawal on this exchange, so this doesn't count as a deposit. */
  readonly isRoundTrip?: boolean
}

export interface BookedBill extends Bill {
  readonly member: number
  readonly time: number
  readonly account: AccountKind
  readonly coin: string
  readonly amount: Decimal
}

export type Movement = [
  from: LedgerAccount,
  to: LedgerAccount,
  coin: string,
  amount: Decimal.Value,
  reason?: Reason,
]

export const balanceTooSmall = refuse({
  en: 'Your balance is too small.',
  zh_CN: '余额不足',
  zh_TW: '餘額不足',
  jp: '残高が不足しています。',
  kor: '잔액이 부족합니다.',
  vn: 'Số dư không đủ.',
})

export function createLedger(clock: Pick<Clock, 'now'>) {
  const balances = new Map<string, Map<string, Decimal>>()
  const totals = new Map<string, Decimal>()
  const bills = new Map<number, BookedBill[]>()
  const listeners: ((bill: BookedBill) => void)[] = []

  const balance = ({ name }: LedgerAccount, coin: string): Decimal => balances.get(coin)?.get(name) ?? zero
  const total = (member: number, kind: MemberAccount['kind'], coin: string): Decimal =>
    totals.get(`${member} ${kind} ${coin}`) ?? zero

  function changeBalance(ledgerAccount: LedgerAccount, coin: string, by: Decimal): void {
    const accountBalances = balances.get(coin) ?? new Map<string, Decimal>()
    balances.set(coin, accountBalances)
    setBalance(accountBalances, ledgerAccount.name, balance(ledgerAccount, coin).plus(by))
    if ('member' in ledgerAccount)
      setBalance(
        totals,
        `${ledgerAccount.member} ${ledgerAccount.kind} ${coin}`,
        total(ledgerAccount.member, ledgerAccount.kind, coin).plus(by),
      )
  }

  function addBill(ledgerAccount: LedgerAccount, coin: string, change: Decimal, bill?: Bill): BookedBill[] {
    if (!bill || !('member' in ledgerAccount)) return []
    const memberBills = bills.get(ledgerAccount.member) ?? []
    bills.set(ledgerAccount.member, memberBills)
    const allowed: readonly AccountKind[] = billKinds[bill.kind].accounts
    const account =
      allowed.find((allowedAccount) => allowedAccount === ledgerAccount.account) ??
      billKinds[bill.kind].accounts[0]
    const { member } = ledgerAccount
    const booked = { ...bill, member, time: clock.now(), account, coin, amount: bill.amount ?? change }
    memberBills.push(booked)
    return [booked]
  }

  /** Performs all movements, or none if one would overdraw a member's account. */
  function moveAll(...movements: Movement[]): Refusal | undefined {
    const done: [LedgerAccount, LedgerAccount, string, Decimal][] = []
    for (const [from, to, coin, value] of movements) {
      const amount = toDecimal(value).toDecimalPlaces(maxDecimals)
      if (!amount.isFinite() || amount.lessThan(0))
        throw new Error(`${value} ${coin} can't move from "${from.name}" to "${to.name}"`)
      if ('member' in from && balance(from, coin).lessThan(amount)) {
        for (const [from, to, movedCoin, movedAmount] of done.reverse()) {
          changeBalance(to, movedCoin, movedAmount.negated())
          changeBalance(from, movedCoin, movedAmount)
        }
        return balanceTooSmall
      }
      changeBalance(from, coin, amount.negated())
      changeBalance(to, coin, amount)
      done.push([from, to, coin, amount])
    }
    const newBills = done.flatMap(([from, to, coin, amount], index) => {
      const reason = movements[index]?.[4]
      return [
        ...addBill(from, coin, amount.negated(), reason?.paid),
        ...addBill(to, coin, amount, reason?.received),
      ]
    })
    // Listeners may move money themselves.
    for (const bill of newBills) for (const listener of listeners) listener(bill)
    return undefined
  }

  return {
    moveAll,
    /** The amount must not be negative. */
    move: (...movement: Movement): Refusal | undefined => moveAll(movement),
    balance,
    /** The sum over all of a member's accounts of one kind, for example everything held by orders. */
    total,
    /** The oldest first. */
    bills: (member: number): readonly BookedBill[] => bills.get(member) ?? [],
    /** Called for every new bill, after its money has moved. */
    onBill: (listener: (bill: BookedBill) => void) => void listeners.push(listener),
    /** By coin. Anything but 0 is a fault. */
    sums: (): Record<string, Decimal> =>
      Object.fromEntries(
        [...balances].map(([coin, accountBalances]) => [
          coin,
          [...accountBalances.values()].reduce((a, b) => a.plus(b), zero),
        ]),
      ),
  }
}

/** Empty accounts are removed: every order has one of its own. */
function setBalance(accountBalances: Map<string, Decimal>, name: string, amount: Decimal): void {
  if (amount.isZero()) accountBalances.delete(name)
  else accountBalances.set(name, amount)
}
