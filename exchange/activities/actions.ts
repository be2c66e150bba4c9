import type { Decimal } from 'decimal.js'
import { toDecimal, zero } from '../money/amounts'
import { purchases } from '../money/billKinds'
import type { Coins } from '../money/coins'
import type { BookedBill, Ledger } from '../money/journal'
import { accounts } from '../money/ledgerAccounts'

export const actionKinds = ['deposit', 'spotTrade', 'contractTrade', 'toContracts', 'fromContracts'] as const
export type ActionKind = (typeof actionKinds)[number]

export interface Action {
  readonly member: number
  readonly kind: ActionKind
  /** In USDT. */
  readonly worth: Decimal
  /** The value of the smallest order step, in USDT. */
  readonly lot?: Decimal
  /** The part of the fee that no coupon has covered. */
  readonly fee?: { readonly coin: string; readonly amount: Decimal }
}

export function watchActions(
  ledger: Pick<Ledger, 'onBill'>,
  coins: Pick<Coins, 'price'>,
  onAction: (action: Action) => void,
): void {
  ledger.onBill((bill) => {
    const kind = kindOf(bill)
    if (!kind) return
    const { member, coin, amount, fee = zero, coupon = zero, turnover, lot } = bill
    const price = coin === 'USDT' ? toDecimal(1) : toDecimal(coins.price(coin))
    onAction({
      member,
      kind,
      worth: turnover ?? amount.abs().times(price),
      lot,
      fee: turnover && { coin, amount: fee.minus(coupon) },
    })
  })
}

/** Orders are rounded down to whole lots, so a target counts as reached when less than a lot is missing. */
export function addAction(
  sum: Decimal,
  { worth, lot = zero }: Pick<Action, 'worth' | 'lot'>,
  targets: readonly number[],
): Decimal {
  const next = sum.plus(worth)
  const missed = targets.find((target) => next.lessThan(target) && next.plus(lot).greaterThan(target))
  return missed === undefined ? next : toDecimal(missed)
}

function kindOf({ kind, account, turnover, isRoundTrip }: BookedBill): ActionKind | undefined {
  if (turnover) return account === accounts.contract ? 'contractTrade' : 'spotTrade'
  // Coins bought with money count like deposited ones.
  if (kind === 'deposit' || purchases.some((purchase) => purchase === kind))
    return isRoundTrip ? undefined : 'deposit'
  if (account !== accounts.contract) return undefined
  return kind === 'transferIn' ? 'toContracts' : kind === 'transferOut' ? 'fromContracts' : undefined
}
