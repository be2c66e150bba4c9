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
  /** What the member has paid for a trade himself. */
  readonly fee?: { readonly coin: string; readonly amount: Decimal }
}

/** Tells of everything that members do, as soon as its money has moved. */
export function watchDeeds(
  journal: Pick<Journal, 'read'>,
  coins: Pick<Coins, 'price'>,
  tell: (deed: Deed) => void,
): void {
  journal.read((bill) => {
    const kind = kindOf(bill)
    if (!kind) return
    const { member, coin, amount, fee = nothing, coupon = nothing, turnover } = bill
    const price = coin === 'USDT' ? exact(1) : exact(coins.price(coin))
    tell({
      member,
      kind,
      worth: turnover ?? amount.abs().times(price),
      fee: turnover && { coin, amount: fee.minus(coupon) },
    })
  })
}

function kindOf({ kind, account, turnover, isRoundTrip }: BookedBill): DeedKind | undefined {
  if (turnover) return account === accounts.contract ? 'contractTrade' : 'spotTrade'
  // A member who pays money for coins brings as much as one who sends coins.
  if (kind === 'deposit' || purchases.some((each) => each === kind))
    return isRoundTrip ? undefined : 'deposit'
  if (account !== accounts.contract) return undefined
  return kind === 'transferIn' ? 'toContracts' : kind === 'transferOut' ? 'fromContracts' : undefined
}
