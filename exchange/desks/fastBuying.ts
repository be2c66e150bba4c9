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
import { no } from './words'

/** In yuan, for one order. */
const bounds = { least: 100, most: 20_000 }
const offered = ['USDT', 'DIVE']
const bankCard: PayType = 1

/** Buying and selling at the best price of all: bank cards go to the exchange's partners, the rest to other members. */
export function fastBuyingArea(frame: Frame, market: MembersMarket, partners: Partners): void {
  /** No member gets less than it says, however he pays. */
  const price = (coin: string, side: TradeSide) =>
    onWire(
      partners
        .priceAfterFee(partners.prices.now(coin, side), side)
        .toDecimalPlaces(3, side === 'buyer' ? Decimal.ROUND_UP : Decimal.ROUND_DOWN),
    )
  frame.answerMember(fastTrade.rates, () => ({
    'usdt-buy-rate': price('USDT', 'buyer'),
    'usdt-sell-rate': price('USDT', 'seller'),
    'dive-buy-rate': price('DIVE', 'buyer'),
    'dive-sell-rate': price('DIVE', 'seller'),
  }))
  frame.answerMember(fastTrade.limits, () => ({
    'buy-min-limit': bounds.least,
    'sell-min-limit': bounds.least,
  }))
  frame.answerMember(fastTrade.currencies, () => [
    { minOrderFrenchCurrencyAmount: bounds.least, maxOrderFrenchCurrencyAmount: bounds.most },
  ])

  type Wanted = Call<Record<'coinUnit' | 'amount' | 'amountType', string>>['fields']

  function read({ coinUnit, amount: typed, amountType }: Wanted, side: TradeSide): Wish | Refusal {
    const coin = offered.find((each) => each === coinUnit)
    if (!coin) return no.unknownCoin
    const amount = amountFrom(typed)
    if (!amount) return no.badAmount
    return amountType === '2' ? { side, coin, sum: amount } : { side, coin, amount }
  }

  frame.answerMember(fastTrade.offers, ({ fields, member, language }) => {
    const side = fields.advertiseDirection === '1' ? 'seller' : 'buyer'
    const wish = read(fields, side)
    if (wish instanceof Refusal) return wish
    const ofPartner = partners.prices.quote(member.user.id, wish.coin, side)
    const sum = wish.sum ?? exact(wish.amount ?? 0).times(ofPartner)
    const isTaken = !sum.lessThan(partners.bounds.least) && !sum.greaterThan(partners.bounds.most)
    const offers = [
      ...(isTaken ? [{ payType: bankCard, price: ofPartner }] : []),
      ...market.offers(member, wish).filter(({ payType }) => payType !== bankCard || !isTaken),
    ]
    const isOfPartner = ({ payType }: { payType: PayType }) => isTaken && payType === bankCard
    const inTheEnd = (offer: (typeof offers)[number]) =>
      isOfPartner(offer) ? partners.priceAfterFee(offer.price, side) : offer.price
    const better = side === 'buyer' ? -1 : 1
    const [best] = [...offers].sort((a, b) => better * inTheEnd(b).comparedTo(inTheEnd(a)))
    return offers.map((offer) => ({
      payType: offer.payType,
      payTypeName: inLanguage(market.payTypeNames[offer.payType], language),
      bestPrice: onWire(offer.price),
      isOptimal: offer === best,
      isChipPay: isOfPartner(offer),
    }))
  })

  const payTypeFrom = (text?: string): PayType | undefined =>
    ([1, 2, 3] as const).find((each) => String(each) === text)

  frame.answerMember(fastTrade.buy, ({ fields, member }) => {
    const [wish, payType] = [read(fields, 'buyer'), payTypeFrom(fields.payType)]
    if (wish instanceof Refusal) return wish
    if (!isKnown(member)) return no.provePerson
    return payType ? market.take(member, { ...wish, payType }) : no.noOffer
  })
  frame.answerMember(fastTrade.sell, ({ fields, member }) => {
    const [wish, payType] = [moneyLock(member) ?? read(fields, 'seller'), payTypeFrom(fields.payType)]
    if (wish instanceof Refusal) return wish
    if (!isKnown(member)) return no.provePerson
    return payType ? market.take(member, { ...wish, payType, payee: fields.receiveId }) : no.noOffer
  })
}
