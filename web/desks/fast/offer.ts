import type { FastOffer } from '@common/backend/fastTrade'
import type { Decimal } from '@common/numbers/decimal'
import type { PayeeAccount, PayGroup, PayType } from '@common/records/c2c/payees'
import type { TradeSide } from '@common/records/c2c/sides'
import type { DeskCard } from '@common/records/desks'
import type { Figure } from '@common/records/wallets'
import { quantityFor, sumFor } from '../../deals/sums'
import { summaryOf } from '../desk/summary'
import type { DeskCoin } from '../desk/terms'
import { amountIn } from './keypad'

/** What the member wants: so many coins (1), or coins for so much money (2). */
export interface Wish {
  amountType: 1 | 2
  amount: string
}

/** Somebody who takes the other side, and the member's own accounts of that kind. */
export interface Offer extends FastOffer {
  accounts: readonly PayeeAccount[]
  /** What one of the exchange's partners takes for the coin, if it is one. */
  partner?: PartnerRates
}

type PartnerRates = Pick<DeskCoin, 'fee' | 'decimals'>

interface Own {
  side: TradeSide
  groups: readonly PayGroup[]
  /** Partners pay to one card, whatever else the member has. */
  card?: DeskCard
}

/** The recommended one first; the rest keep the exchange's order. Without their rates no partner is on offer. */
export const offersWith = (
  offers: readonly FastOffer[],
  { side, groups, card }: Own,
  partner?: PartnerRates,
): Offer[] =>
  offers
    .filter(({ isChipPay }) => !isChipPay || partner)
    .map((offer) => {
      const group = groups.find(({ payType }) => payType === offer.payType)
      if (!offer.isChipPay) return { ...offer, accounts: group?.receiveInfos ?? [] }
      const accounts =
        side === 'seller' ? (card ? [accountOf(card, offer)] : []) : (group?.receiveInfos ?? [])
      return { ...offer, accounts, partner }
    })
    .sort((a, b) => Number(b.isOptimal) - Number(a.isOptimal))

const accountOf = (card: DeskCard, { payType, payTypeName }: FastOffer): PayeeAccount => ({
  receiveId: Number(card.id ?? 0),
  payType,
  payTypeName,
  payLogo: '',
  realName: card.realName ?? '',
  payAccountNo: card.bankCardNo,
  payBankName: card.bankName,
  frenchCurrency: '',
})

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

/** What will be ordered. Partners take whole amounts of money, and keep their fee. */
export function billOf(
  side: TradeSide,
  wish: Wish,
  price: Figure | undefined,
  partner?: PartnerRates,
): { sum?: Decimal; quantity?: Decimal; fee?: Decimal } {
  const deal = dealAt(wish, price)
  if (!partner || price === undefined) return deal
  const bill = summaryOf(side, { ...partner, price: { buyer: price, seller: price } }, deal)
  return bill ? { ...bill, sum: side === 'seller' ? bill.received : bill.sum } : {}
}

/** An account as the order names it: a card by its number, others by what they are. */
export const accountFields = (payType: PayType, account: PayeeAccount) => ({
  payAccountNo: payType === 1 ? (account.payAccountNo ?? '') : account.payTypeName,
  receiveId: account.receiveId,
})

/** "Bank card 6222****0001": of several, the one that is paid. */
export const named = (way: string, account?: PayeeAccount): string =>
  account?.payAccountNo ? `${way} ${masked(account.payAccountNo)}` : way

/** Enough to recognise one's own number, and too little for anybody else. */
export const masked = (number = ''): string =>
  number.length > 8 ? `${number.slice(0, 4)}****${number.slice(-4)}` : `****${number.slice(-2)}`
