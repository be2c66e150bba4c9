/*
 * Turns the exchange's offers into a ranked list with the user's payment methods attached, and
 * calculates what an order costs or brings at a given price. Offers are ranked by their price
 * after the partner's fee, so a partner with a better headline price can still lose to a member.
 * Quotes take one typed amount, in money or coins, and derive the other from it. Everything here
 * works on copies and shares no state, so the functions can run again on every price update.
 */
import type { FastOffer } from '@common/backend/fastTrade'
import { toDecimal, toDecimalOrZero, createDecimal, type Decimal } from '@common/numbers/decimal'
import type { PaymentMethod, PayTypeOption, PayType } from '@common/records/c2c/paymentMethods'
import type { TradeSide } from '@common/records/c2c/sides'
import type { DeskCard } from '@common/records/desks'
import type { DecimalValue } from '@common/records/wallets'
import { quantityFor, sumFor } from '../../deals/amounts'
import { partnerConversions, summaryOf } from '../desk/summary'
import type { DeskCoin } from '../desk/terms'
import { cleanAmount } from './keypad'

/** A number of coins (1), or coins for an amount of money (2). */
export interface OrderAmount {
  amountType: 1 | 2
  amount: string
}

export interface Offer extends FastOffer {
  /**
   * Empty when the user has nothing to pay or be paid with for this offer; the offer is still
   * listed.
   */
  methods: readonly PaymentMethod[]
  partner?: PartnerFee
}

type PartnerFee = Pick<DeskCoin, 'fee' | 'decimals'>

interface UserPaymentMethods {
  side: TradeSide
  groups: readonly PayTypeOption[]
  /** Partners pay to this card only. */
  card?: DeskCard
}

/**
 * Puts the best offer for the user first and recommends it; the others keep the exchange's order. Partners without
 * known rates are left out.
 */
export function prepareOffers(
  offers: readonly FastOffer[],
  { side, groups, card }: UserPaymentMethods,
  partner?: PartnerFee,
): Offer[] {
  const open = offers
    .filter(({ isChipPay }) => !isChipPay || partner)
    .map((offer): Offer => {
      // An offer whose payment type has no group gets an empty list instead of being dropped.
      const own = groups.find(({ payType }) => payType === offer.payType)?.receiveInfos ?? []
      if (!offer.isChipPay) return { ...offer, methods: own }
      return {
        ...offer,
        methods: side === 'buyer' ? own : card ? [toPaymentMethod(card, offer)] : [],
        partner,
      }
    })
  // Must come from this same array: the next step finds the best offer by identity, and the spread
  // there creates new objects. The sort is stable, so the offers that aren't best keep their
  // order.
  const best = findBestOffer(side, open)
  return open
    .map((offer) => ({ ...offer, isOptimal: offer === best }))
    .sort((a, b) => Number(b.isOptimal) - Number(a.isOptimal))
}

export function findBestOffer(side: TradeSide, offers: readonly Offer[]): Offer | undefined {
  // Buyers want the lowest price and sellers the highest, so the sign flips the order. Equal
  // prices compare as 0 and fall through to the exchange's own recommendation.
  const direction = side === 'buyer' ? 1 : -1
  return [...offers].sort(
    (a, b) =>
      direction * effectivePrice(side, a).comparedTo(effectivePrice(side, b)) ||
      Number(b.isOptimal) - Number(a.isOptimal),
  )[0]
}

function effectivePrice(side: TradeSide, { bestPrice, partner }: Offer): Decimal {
  // The fee is a fraction of the coins. With a fee of 0.002 the share is 0.998, so a price of 7.1
  // counts as about 7.114 for a buyer and 7.0858 for a seller.
  const shareAfterFee = createDecimal(1).minus(toDecimalOrZero(partner?.fee[side]))
  // An offer without a readable price must rank last, which takes Infinity for buyers but zero for
  // sellers.
  return side === 'buyer'
    ? (toDecimal(bestPrice) ?? createDecimal(Infinity)).dividedBy(shareAfterFee)
    : toDecimalOrZero(bestPrice).times(shareAfterFee)
}

/**
 * Gives the partner card the shape of a user's own method, so later steps treat both alike. The
 * payment type comes from the offer, not from the card.
 */
const toPaymentMethod = (card: DeskCard, { payType, payTypeName }: FastOffer): PaymentMethod => ({
  receiveId: Number(card.id ?? 0),
  payType,
  payTypeName,
  payLogo: '',
  realName: card.realName ?? '',
  payAccountNo: card.bankCardNo,
  payBankName: card.bankName,
  frenchCurrency: '',
})

export interface Quote {
  sum?: Decimal
  quantity?: Decimal
  /** In coins, already deducted. */
  fee?: Decimal
}

export function quoteFor(
  side: TradeSide,
  { amountType, amount }: OrderAmount,
  price: DecimalValue | undefined,
  partner?: PartnerFee,
): Quote {
  // Text that isn't a number gives an empty quote, not a quote of zero.
  const typed = toDecimal(cleanAmount(amount))
  if (!typed) return {}
  // Without a fee only the price matters: 710 of money at 7.1 gives 100 coins. Converting the
  // typed amount at a price of 1 keeps its value and brings it to two decimals like the other one.
  if (!partner || price === undefined)
    return amountType === 2
      ? { sum: sumFor(typed, 1, 2), quantity: quantityFor(typed, price, 2) }
      : { sum: sumFor(typed, price, 2), quantity: sumFor(typed, 1, 2) }
  // An offer has one price, while the rates hold one for each side, so it is set for both.
  const rates = { ...partner, price: { buyer: price, seller: price } }
  const convert = partnerConversions(side, rates)
  // The typed amount goes in unchanged and only the other is converted. Buying for 710 at 7.1 with
  // a fee of 0.002 ends at 99.8 coins.
  const amounts =
    amountType === 2
      ? { sum: typed, quantity: convert.quantity(typed) }
      : { sum: convert.sum(typed), quantity: typed }
  return summaryOf(side, rates, amounts) ?? {}
}

/**
 * Only payment type 1 sends the account number; for the others the same field carries the name of
 * the payment type.
 */
export const methodFields = (payType: PayType, method: PaymentMethod) => ({
  payAccountNo: payType === 1 ? (method.payAccountNo ?? '') : method.payTypeName,
  receiveId: method.receiveId,
})

export const methodLabel = (payTypeName: string, method?: PaymentMethod): string =>
  method?.payAccountNo ? `${payTypeName} ${maskAccountNo(method.payAccountNo)}` : payTypeName

/**
 * Nine characters are the shortest that show both ends: 123456789 becomes 1234****6789. With eight
 * or fewer the two ends would reveal everything, so only the last two characters remain.
 */
export const maskAccountNo = (number = ''): string =>
  number.length > 8 ? `${number.slice(0, 4)}****${number.slice(-4)}` : `****${number.slice(-2)}`
