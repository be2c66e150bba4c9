import type { Decimal } from 'decimal.js'
import { exact, nothing } from '../money/amounts'
import { purchases } from '../money/billKinds'
import type { Coins } from '../money/coins'
import type { BookedBill, Journal } from '../money/journal'
import { accounts } from '../money/purses'

/** What members do that activities count. */
export const deedKinds = ['deposit', 'spotTrade', 'contractTrade', 'toContracts', 'fromContracts'] as const
export type DeedKind = (typeof deedKinds)[number]

export interface Deed {
  readonly member: number
  readonly kind: DeedKind
  /** In USDT. */
  readonly worth: Decimal
  /** By less than this, in USDT, a trade falls short of what the member has ordered. */
  readonly lot?: Decimal
  /** What the member has paid for a trade himself. */
  readonly fee?: { readonly coin: string; readonly amount: Decimal }
}

/** Tells of everything that members do, as soon as its money has moved. */
export function watchDeeds(
  ledger: Pick<Journal, 'read'>,
  coins: Pick<Coins, 'price'>,
  tell: (deed: Deed) => void,
): void {
  ledger.read((bill) => {
    const kind = kindOf(bill)
    if (!kind) return
    const { member, coin, amount, fee = nothing, coupon = nothing, turnover, lot } = bill
    const price = coin === 'USDT' ? exact(1) : exact(coins.price(coin))
    tell({
      member,
      kind,
      worth: turnover ?? amount.abs().times(price),
      lot,
      fee: turnover && { coin, amount: fee.minus(coupon) },
    })
  })
}

/**
 * The sum of what a member has done for a task. Orders are rounded down to whole lots, so a trade that misses one of the
 * targets by less than a lot reaches it.
 */
export function addDeed(
  sum: Decimal,
  { worth, lot = nothing }: Pick<Deed, 'worth' | 'lot'>,
  targets: readonly number[],
): Decimal {
  const next = sum.plus(worth)
  const missed = targets.find((target) => next.lessThan(target) && next.plus(lot).greaterThan(target))
  return missed === undefined ? next : exact(missed)
}

function kindOf({ kind, account, turnover, isRoundTrip }: BookedBill): DeedKind | undefined {
  if (turnover) return account === accounts.contract ? 'contractTrade' : 'spotTrade'
  // A member who pays money for coins brings as much as one who sends coins.
  if (kind === 'deposit' || purchases.some((each) => each === kind))
    return isRoundTrip ? undefined : 'deposit'
  if (account !== accounts.contract) return undefined
  return kind === 'transferIn' ? 'toContracts' : kind === 'transferOut' ? 'fromContracts' : undefined
}
