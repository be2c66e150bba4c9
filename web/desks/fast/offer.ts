import type { FastOffer } from '@common/backend/fastTrade'
import type { Decimal } from '@common/numbers/decimal'
import type { PayeeAccount, PayGroup, PayType } from '@common/records/c2c/payees'
import type { Figure } from '@common/records/wallets'
import { quantityFor, sumFor } from '../../deals/sums'
import { amountIn } from './keypad'

/** What the member wants: so many coins (1), or coins for so much money (2). */
export interface Wish {
  amountType: 1 | 2
  amount: string
}

/** Somebody who takes the other side, and the member's own accounts of that kind. */
export interface Offer extends FastOffer {
  accounts: readonly PayeeAccount[]
}

/** The recommended one first; the rest keep the exchange's order. */
export const offersWith = (offers: readonly FastOffer[], groups: readonly PayGroup[]): Offer[] =>
  offers
    .map((offer) => ({
      ...offer,
      accounts: groups.find(({ payType }) => payType === offer.payType)?.receiveInfos ?? [],
    }))
    .sort((a, b) => Number(b.isOptimal) - Number(a.isOptimal))

/** Both sides of the deal, to the last decimal that is shown. */
export function dealAt(
  { amountType, amount }: Wish,
  price: Figure | undefined,
): { sum?: Decimal; quantity?: Decimal } {
  const typed = amountIn(amount)
  return amountType === 2
    ? { sum: sumFor(typed, 1, 2), quantity: quantityFor(typed, price, 2) }
    : { sum: sumFor(typed, price, 2), quantity: sumFor(typed, 1, 2) }
}

/** An account as the order names it: a card by its number, others by what they are. */
export const accountFields = (payType: PayType, account: PayeeAccount) => ({
  payAccountNo: payType === 1 ? (account.payAccountNo ?? '') : account.payTypeName,
  receiveId: account.receiveId,
})

/** Enough to recognise one's own number, and too little for anybody else. */
export const masked = (number = ''): string =>
  number.length > 8 ? `${number.slice(0, 4)}****${number.slice(-4)}` : `****${number.slice(-2)}`
