import type { FastOffer } from '@common/backend/fastTrade'
import { toDecimal, toDecimalOrZero, createDecimal, type Decimal } from '@common/numbers/decimal'
import type { PaymentMethod, PayTypeOption, PayType } from '@common/records/c2c/paymentMethods'
import type { TradeSide } from '@common/records/c2c/sides'
import type { DeskCard } from '@common/records/desks'
import type { DecimalValue } from '@common/records/wallets'
import { quantityFor, sumFor } from '../../deals/amounts'
import { partnerConversions, summaryOf } from '../desk/summary'
import type { DeskCoin } from '../desk/terms'
import { amountIn } from './keypad'

/** What the member wants: so many coins (1), or coins for so much money (2). */
export interface OrderAmount {
  amountType: 1 | 2
  amount: string
}

/** A merchant or partner who takes the other side, and the member's own accounts of that kind. */
export interface Offer extends FastOffer {
  accounts: readonly PaymentMethod[]
  /** What one of the exchange's partners takes for the coin, if it is one. */
  partner?: PartnerFee
}

type PartnerFee = Pick<DeskCoin, 'fee' | 'decimals'>

interface UserAccounts {
  side: TradeSide
  groups: readonly PayTypeOption[]
  /** Partners pay to one card, whatever else the member has. */
  card?: DeskCard
}

/**
 * The one that brings the member most comes first, and is the one that is recommended; the rest keep the exchange's order.
 * Without their rates no partner is on offer.
 */
export function offersWith(
  offers: readonly FastOffer[],
  { side, groups, card }: UserAccounts,
  partner?: PartnerFee,
): Offer[] {
  const open = offers
    .filter(({ isChipPay }) => !isChipPay || partner)
    .map((offer): Offer => {
      const own = groups.find(({ payType }) => payType === offer.payType)?.receiveInfos ?? []
      if (!offer.isChipPay) return { ...offer, accounts: own }
      return { ...offer, accounts: side === 'buyer' ? own : card ? [accountOf(card, offer)] : [], partner }
    })
  const best = bestOf(side, open)
  return open
    .map((offer) => ({ ...offer, isOptimal: offer === best }))
    .sort((a, b) => Number(b.isOptimal) - Number(a.isOptimal))
}

/** The offer that brings the member most, once all fees are taken off. Of equal ones it is that which the exchange recommends. */
export function bestOf(side: TradeSide, offers: readonly Offer[]): Offer | undefined {
  const direction = side === 'buyer' ? 1 : -1
  return [...offers].sort(
    (a, b) =>
      direction * effectivePrice(side, a).comparedTo(effectivePrice(side, b)) ||
      Number(b.isOptimal) - Number(a.isOptimal),
  )[0]
}

/** Of one coin that arrives, or that is given. The app recommends no price that it doesn't know. */
function effectivePrice(side: TradeSide, { bestPrice, partner }: Offer): Decimal {
  const shareAfterFee = createDecimal(1).minus(toDecimalOrZero(partner?.fee[side]))
  return side === 'buyer'
    ? (toDecimal(bestPrice) ?? createDecimal(Infinity)).dividedBy(shareAfterFee)
    : toDecimalOrZero(bestPrice).times(shareAfterFee)
}

const accountOf = (card: DeskCard, { payType, payTypeName }: FastOffer): PaymentMethod => ({
  receiveId: Number(card.id ?? 0),
  payType,
  payTypeName,
  payLogo: '',
  realName: card.realName ?? '',
  payAccountNo: card.bankCardNo,
  payBankName: card.bankName,
  frenchCurrency: '',
})

/** What will be ordered: what the member pays or gives, and what he gets for it in the end. */
export interface Quote {
  sum?: Decimal
  quantity?: Decimal
  /** In coins, and taken off already. */
  fee?: Decimal
}

export function quoteFor(
  side: TradeSide,
  { amountType, amount }: OrderAmount,
  price: DecimalValue | undefined,
  partner?: PartnerFee,
): Quote {
  const typed = toDecimal(amountIn(amount))
  if (!typed) return {}
  if (!partner || price === undefined)
    return amountType === 2
      ? { sum: sumFor(typed, 1, 2), quantity: quantityFor(typed, price, 2) }
      : { sum: sumFor(typed, price, 2), quantity: sumFor(typed, 1, 2) }
  const rates = { ...partner, price: { buyer: price, seller: price } }
  const made = partnerConversions(side, rates)
  const deal =
    amountType === 2
      ? { sum: typed, quantity: made.quantity(typed) }
      : { sum: made.sum(typed), quantity: typed }
  return summaryOf(side, rates, deal) ?? {}
}

/** An account as the order names it: a card by its number, others by what they are. */
export const accountFields = (payType: PayType, account: PaymentMethod) => ({
  payAccountNo: payType === 1 ? (account.payAccountNo ?? '') : account.payTypeName,
  receiveId: account.receiveId,
})

/** "Bank card 6222****0001": of several, the one that is paid. */
export const accountLabel = (payTypeName: string, account?: PaymentMethod): string =>
  account?.payAccountNo ? `${payTypeName} ${maskAccountNo(account.payAccountNo)}` : payTypeName

/** Enough to recognise one's own number, and too little for anybody else. */
export const maskAccountNo = (number = ''): string =>
  number.length > 8 ? `${number.slice(0, 4)}****${number.slice(-4)}` : `****${number.slice(-2)}`
