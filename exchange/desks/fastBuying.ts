/*
 * Answers the fast trade endpoints by comparing the partners' price, fee included, with the offers
 * of members. The handlers turn the request into a wish through read, which returns a Refusal
 * instead of throwing, so each of them tests for one before going on. Asking for offers just
 * reports the best price for each way to pay. Buying and selling hand the wish to the members'
 * market, which makes the deal.
 */
import { fastTrade } from '@common/backend/fastTrade'
import type { PayType } from '@common/records/c2c/payees'
import type { TradeSide } from '@common/records/c2c/sides'
import { Decimal } from 'decimal.js'
import { Refusal } from '../frame/frame'
import type { Call, Frame } from '../frame/frame'
import { inLanguage } from '../frame/wording'
import { isKnown } from '../members/isKnown'
import { moneyLock } from '../members/moneyLock'
import { amountFrom, exact, onWire } from '../money/amounts'
import type { MembersMarket, Wish } from './membersMarket'
import type { Partners } from './partners'
import { errors } from './words'

/** In yuan, for one order. */
const bounds = { min: 100, max: 20_000 }
const offered = ['USDT', 'DIVE']
const bankCard: PayType = 1
/**
 * Both the ways to pay that are accepted and the order in which offers are listed.
 */
const payTypes: readonly PayType[] = [bankCard, 2, 3]

/** Buying and selling at the best price of all: that of the exchange's partners, who take bank cards, or of a member. */
export function fastBuyingArea(context: Frame, market: MembersMarket, partners: Partners): void {
  /** No member gets less than it says, however he pays. */
  const price = (coin: string, side: TradeSide) =>
    onWire(
      partners
        .priceAfterFee(partners.prices.now(coin, side), side)
        .toDecimalPlaces(3, side === 'buyer' ? Decimal.ROUND_UP : Decimal.ROUND_DOWN),
    )
  context.answerMember(fastTrade.rates, () => ({
    'usdt-buy-rate': price('USDT', 'buyer'),
    'usdt-sell-rate': price('USDT', 'seller'),
    'dive-buy-rate': price('DIVE', 'buyer'),
    'dive-sell-rate': price('DIVE', 'seller'),
  }))
  context.answerMember(fastTrade.limits, () => ({
    'buy-min-limit': bounds.min,
    'sell-min-limit': bounds.min,
  }))
  context.answerMember(fastTrade.currencies, () => [
    { minOrderFrenchCurrencyAmount: bounds.min, maxOrderFrenchCurrencyAmount: bounds.max },
  ])

  type Wanted = Call<Record<'coinUnit' | 'amount' | 'amountType', string>>['fields']

  // Fills in exactly one of sum and amount: a sum in yuan if amountType is "2", otherwise a number
  // of coins.
  function read({ coinUnit, amount: typed, amountType }: Wanted, side: TradeSide): Wish | Refusal {
    const coin = offered.find((each) => each === coinUnit)
    if (!coin) return errors.unknownCoin
    const amount = amountFrom(typed)
    if (!amount) return errors.badAmount
    return amountType === '2' ? { side, coin, sum: amount } : { side, coin, amount }
  }

  context.answerMember(fastTrade.offers, ({ fields, member, language }) => {
    // Anything but "1", even a missing field, counts as buying.
    const side = fields.advertiseDirection === '1' ? 'seller' : 'buyer'
    const wish = read(fields, side)
    if (wish instanceof Refusal) return wish
    const ofPartner = partners.prices.quote(member.user.id, wish.coin, side)
    // The partners' bounds are in yuan, so a wish in coins is converted first: 100 coins at 7.042
    // make 704.2. The zero is there for the type, as read sets one of the two.
    const sum = wish.sum ?? exact(wish.amount ?? 0).times(ofPartner)
    // A sum equal to either bound is still taken.
    const isTaken = !sum.lessThan(partners.bounds.min) && !sum.greaterThan(partners.bounds.max)
    const ofPartners = {
      payType: bankCard,
      price: ofPartner,
      afterFee: partners.priceAfterFee(ofPartner, side),
      isChipPay: true,
    }
    const ofMembers = market
      .offers(member, wish)
      .map((offer) => ({ ...offer, afterFee: offer.price, isChipPay: false }))
    // Turns the comparison around for sellers, so the best offer comes first on both sides. The
    // sort is stable and the partners' offer goes in first, so it wins a tie.
    const better = side === 'buyer' ? 1 : -1
    const all = [...(isTaken ? [ofPartners] : []), ...ofMembers].sort(
      (a, b) => better * a.afterFee.comparedTo(b.afterFee),
    )
    // The empty list makes flatMap drop a way to pay that nobody offers.
    const bestOf = (payType: PayType) => all.find((offer) => offer.payType === payType) ?? []
    return payTypes.flatMap(bestOf).map((offer) => ({
      payType: offer.payType,
      payTypeName: inLanguage(market.payTypeNames[offer.payType], language),
      bestPrice: onWire(offer.price),
      isOptimal: offer === all[0],
      isChipPay: offer.isChipPay,
    }))
  })

  // An unknown or missing way to pay gives undefined, which the handlers below answer with
  // noOffer.
  const payTypeFrom = (text?: string): PayType | undefined => payTypes.find((each) => String(each) === text)

  context.answerMember(fastTrade.buy, ({ fields, member }) => {
    const [wish, payType] = [read(fields, 'buyer'), payTypeFrom(fields.payType)]
    if (wish instanceof Refusal) return wish
    if (!isKnown(member)) return errors.provePerson
    return payType ? market.take(member, { ...wish, payType }) : errors.noOffer
  })
  context.answerMember(fastTrade.sell, ({ fields, member }) => {
    // A lock takes the place of the wish, so it is returned as the refusal before the fields are
    // even read.
    const [wish, payType] = [moneyLock(member) ?? read(fields, 'seller'), payTypeFrom(fields.payType)]
    if (wish instanceof Refusal) return wish
    if (!isKnown(member)) return errors.provePerson
    return payType
      ? market.take(member, { ...wish, payType, paymentMethod: fields.receiveId })
      : errors.noOffer
  })
}
