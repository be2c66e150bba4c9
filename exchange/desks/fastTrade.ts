/*
 * Serves quick trades, in which a member names a coin and an amount and sees the best price for
 * each payment type. Requests pass through parseRequest, whose result is either a MarketRequest or
 * the Refusal to send back. The offers endpoint ranks the partners' offer among those of members
 * by price after fees, while buy and sell go on to market.take once the member is verified. The
 * module keeps no state of its own, and prices are read anew for each request.
 */
import { fastTrade } from '@common/backend/fastTrade'
import type { PayType } from '@common/records/c2c/paymentMethods'
import type { TradeSide } from '@common/records/c2c/sides'
import { Decimal } from 'decimal.js'
import { Refusal } from '../core/context'
import type { Call, ExchangeContext } from '../core/context'
import { inLanguage } from '../core/wording'
import { isFullyVerified } from '../members/isFullyVerified'
import { withdrawalLock } from '../members/withdrawalLock'
import { parseAmount, toDecimal, toWireAmount } from '../money/amounts'
import type { MembersMarket, MarketRequest } from './membersMarket'
import type { Partners } from './partners'
import { errors } from './words'

const yuanLimits = { min: 100, max: 20_000 }
/**
 * Any other coin is refused, and the rates below have a pair of entries for each of these two.
 */
const offeredCoins = ['USDT', 'DIVE']
const bankCard: PayType = 1
/**
 * The offers are returned in this order, with the best one marked by isOptimal and not by its
 * place.
 */
const payTypes: readonly PayType[] = [bankCard, 2, 3]
/** The `amountType` of a sum; other amounts are in coins. */
const inYuan = '2'

/** Quick buy and sell at the best price, either from the partners, who take bank cards, or from a member. */
export function serveFastTrade(context: ExchangeContext, market: MembersMarket, partners: Partners): void {
  /** Rounded to the member's disadvantage, so the actual price is never worse. */
  const price = (coin: string, side: TradeSide) =>
    toWireAmount(
      partners
        .priceAfterFee(partners.prices.currentPrice(coin, side), side)
        .toDecimalPlaces(3, side === 'buyer' ? Decimal.ROUND_UP : Decimal.ROUND_DOWN),
    )
  context.answerMember(fastTrade.rates, () => ({
    'usdt-buy-rate': price('USDT', 'buyer'),
    'usdt-sell-rate': price('USDT', 'seller'),
    'dive-buy-rate': price('DIVE', 'buyer'),
    'dive-sell-rate': price('DIVE', 'seller'),
  }))
  context.answerMember(fastTrade.limits, () => ({
    'buy-min-limit': yuanLimits.min,
    'sell-min-limit': yuanLimits.min,
  }))
  context.answerMember(fastTrade.currencies, () => [
    { minOrderFrenchCurrencyAmount: yuanLimits.min, maxOrderFrenchCurrencyAmount: yuanLimits.max },
  ])

  type RequestFields = Call<Record<'coinUnit' | 'amount' | 'amountType', string>>['fields']

  // Gives a request with either a sum in yuan or an amount in coins, never both. Problems come
  // back as a value, so the caller must check for a Refusal before using the result.
  function parseRequest(
    { coinUnit, amount: typed, amountType }: RequestFields,
    side: TradeSide,
  ): MarketRequest | Refusal {
    const coin = offeredCoins.find((offered) => offered === coinUnit)
    if (!coin) return errors.unknownCoin
    const amount = parseAmount(typed)
    if (!amount) return errors.badAmount
    return amountType === inYuan ? { side, coin, sum: amount } : { side, coin, amount }
  }

  context.answerMember(fastTrade.offers, ({ fields, member, language }) => {
    // Buying is the default: a missing or unknown direction is treated like a purchase.
    const side = fields.advertiseDirection === '1' ? 'seller' : 'buyer'
    const request = parseRequest(fields, side)
    if (request instanceof Refusal) return request
    // Quoted to this particular member, while the rates above use the current price without naming
    // one.
    const partnerPrice = partners.prices.quote(member.user.id, request.coin, side)
    // Limits apply to yuan, so coins are converted at the partners' price before any fee: 50 coins
    // at 7.042 count as 352.1.
    const sum = request.sum ?? toDecimal(request.amount ?? 0).times(partnerPrice)
    // Both ends are included. Outside them the partners' offer is left out, and members' offers
    // may still be listed.
    const isWithinLimits = !sum.lessThan(partners.yuanLimits.min) && !sum.greaterThan(partners.yuanLimits.max)
    const partnerOffer = {
      payType: bankCard,
      price: partnerPrice,
      afterFee: partners.priceAfterFee(partnerPrice, side),
      isChipPay: true,
    }
    // Members' offers carry no fee here, so their price after the fee is the price itself and can
    // be compared with the partners'.
    const memberOffers = market
      .offers(member, request)
      .map((offer) => ({ ...offer, afterFee: offer.price, isChipPay: false }))
    // Cheapest first for a buyer and highest first for a seller, judged after fees. At equal
    // prices the partners' offer stays ahead, because it is put in first and the sort is stable.
    const bestFirst = [...(isWithinLimits ? [partnerOffer] : []), ...memberOffers].sort((a, b) =>
      side === 'buyer' ? a.afterFee.comparedTo(b.afterFee) : b.afterFee.comparedTo(a.afterFee),
    )
    // Since the list is sorted, the first match is the best offer of its payment type. Types
    // without an offer are dropped.
    return payTypes
      .map((payType) => bestFirst.find((offer) => offer.payType === payType))
      .filter((offer) => offer !== undefined)
      .map((offer) => ({
        payType: offer.payType,
        payTypeName: inLanguage(market.payTypeNames[offer.payType], language),
        bestPrice: toWireAmount(offer.price),
        isOptimal: offer === bestFirst[0],
        isChipPay: offer.isChipPay,
      }))
  })

  // Compares texts, so "01" or "1.0" is not accepted for 1.
  const parsePayType = (text?: string): PayType | undefined =>
    payTypes.find((payType) => String(payType) === text)

  context.answerMember(fastTrade.buy, ({ fields, member }) => {
    const [request, payType] = [parseRequest(fields, 'buyer'), parsePayType(fields.payType)]
    // Faults in the coin or amount are reported before a missing identity, and an unknown payment
    // type last.
    if (request instanceof Refusal) return request
    if (!isFullyVerified(member)) return errors.verifyFirst
    return payType ? market.take(member, { ...request, payType }) : errors.noOffer
  })
  context.answerMember(fastTrade.sell, ({ fields, member }) => {
    // A withdrawal lock stops a sale before its fields are parsed. Purchases skip this test, as
    // they take no coins from the member.
    const [request, payType] = [
      withdrawalLock(member) ?? parseRequest(fields, 'seller'),
      parsePayType(fields.payType),
    ]
    if (request instanceof Refusal) return request
    if (!isFullyVerified(member)) return errors.verifyFirst
    // A sale also passes on receiveId, the payment method through which the member wants the
    // money.
    return payType
      ? market.take(member, { ...request, payType, paymentMethod: fields.receiveId })
      : errors.noOffer
  })
}
