import type { Decimal } from 'decimal.js'
import { day, midnightAfter } from '../core/clock'
import type { Clock } from '../core/clock'
import type { Refusal } from '../core/context'
import { toDecimal, zero } from '../money/amounts'
import type { Ledger } from '../money/journal'
import { earning, free, house } from '../money/ledgerAccounts'
import type { Product } from './products'

const payoutDelayMs = 60_000

export interface Holding {
  readonly id: number
  readonly number: string
  readonly member: number
  readonly product: Product
  readonly amount: Decimal
  readonly createdAt: number
  isAutoRenewed: boolean
  status: 'earning' | 'redeemed' | 'paid'
  /** Income of the last day and of all days. A fixed product pays it at the end of its term. */
  yesterday: Decimal
  income: Decimal
  paidAt?: number
}

/** A holding that starts exactly at midnight, as a renewed one does, earns from then on. */
const firstMidnight = (createdAt: number) => midnightAfter(createdAt - 1)

export const termEnd = ({ createdAt, product }: Pick<Holding, 'createdAt' | 'product'>) =>
  firstMidnight(createdAt) + product.term * day

const incomeOf = ({ product: { apy, gap }, amount }: Holding, days: number): Decimal =>
  amount.times(toDecimal(apy).plus(gap)).times(days).div(365).toDecimalPlaces(8)

/** Holdings earn from midnight to midnight. */
export function createHoldings(clock: Clock, ledger: Ledger, products: readonly Product[]) {
  const holdings: Holding[] = []
  let isScheduled = false

  function scheduleMidnight(): void {
    if (isScheduled) return
    isScheduled = true
    clock.after(midnightAfter(clock.now()) - clock.now(), () => {
      isScheduled = false
      // Renewals add holdings during the loop; those haven't earned yet.
      for (const holding of holdings.filter(({ status }) => status === 'earning')) endDay(holding)
      if (holdings.some(({ status }) => status === 'earning')) scheduleMidnight()
    })
  }

  function endDay(holding: Holding): void {
    const { product, createdAt, income } = holding
    const days = Math.round((clock.now() - firstMidnight(createdAt)) / day)
    if (days < 1) return
    holding.income = incomeOf(holding, days)
    holding.yesterday = holding.income.minus(income)
    holding.paidAt = clock.now()
    if (!product.term) pay(holding, holding.yesterday)
    else if (days >= product.term) endTerm(holding)
  }

  /** Income is booked into the earn account and out again, so that both accounts' bills add up. */
  function pay({ member, id, product: { coin } }: Holding, income: Decimal): void {
    if (income.isZero()) return
    const earned = { received: { kind: 'income' } } as const
    ledger.moveAll(
      [house.marketing, earning(member, id), coin.code, income, earned],
      [earning(member, id), free(member), coin.code, income, { paid: { kind: 'transferOut' }, ...earned }],
    )
  }

  function endTerm(holding: Holding): void {
    const { member, product, amount, income, isAutoRenewed } = holding
    giveBack(holding)
    pay(holding, income)
    const flexible = products.find(({ coin, term }) => coin === product.coin && !term)
    if (isAutoRenewed && flexible) subscribe(member, flexible, amount.plus(income))
  }

  function giveBack(holding: Holding): void {
    const { member, product, amount, id } = holding
    holding.status = 'paid'
    product.remaining = product.remaining.plus(amount)
    ledger.move(earning(member, id), free(member), product.coin.code, amount, {
      paid: { kind: 'redeemed' },
      received: { kind: 'redeemed' },
    })
  }

  function subscribe(member: number, product: Product, amount: Decimal, goesOn = false): Holding | Refusal {
    const id = holdings.length + 1
    const refusal = ledger.move(free(member), earning(member, id), product.coin.code, amount, {
      paid: { kind: 'subscribed' },
      received: { kind: 'subscribed' },
    })
    if (refusal) return refusal
    product.remaining = product.remaining.minus(amount)
    const holding: Holding = {
      id,
      number: String(900_000_000 + id),
      member,
      product,
      amount,
      createdAt: clock.now(),
      isAutoRenewed: goesOn && product.term > 0,
      status: 'earning',
      yesterday: zero,
      income: zero,
    }
    holdings.push(holding)
    scheduleMidnight()
    return holding
  }

  return {
    of: (member: number) => holdings.filter((holding) => holding.member === member),
    subscribe,
    /** Returns the payout time. Ending a fixed term early forfeits its income. */
    redeem(holding: Holding): number {
      holding.status = 'redeemed'
      if (holding.product.term) holding.income = holding.yesterday = toDecimal(0)
      clock.after(payoutDelayMs, () => giveBack(holding))
      return clock.now() + payoutDelayMs
    },
  }
}
