import { partnerDesk } from '@common/backend/desks'
import type { TradeSide } from '@common/records/c2c/sides'
import { type PartnerOrder, type PartnerStatus, partnerStatus } from '@common/records/desks'
import type { Decimal } from 'decimal.js'
import { Refusal } from '../frame/frame'
import type { Frame, Member, MemberCall } from '../frame/frame'
import { countedPage } from '../frame/pages'
import { lettersAndDigits } from '../frame/secrets'
import { inLanguage } from '../frame/wording'
import { chineseName } from '../markets/chineseNames'
import { moneyLock } from '../members/moneyLock'
import { amountFrom, exact, onWire } from '../money/amounts'
import { withCoin } from '../money/coins'
import type { Coins } from '../money/coins'
import type { Journal } from '../money/journal'
import { outside } from '../money/purses'
import type { Card, MembersMarket } from './membersMarket'
import { openOrders, type Order, type Pace, type State } from './orders'
import { deskPrices } from './prices'
import { errors, outsideBounds } from './words'

/** In yuan, for one purchase; sales are worth about as much. */
const bounds = { min: 100, max: 200_000 }
const margin = 0.006
const feeRate = 0.002
const offered = ['USDT', 'BTC', 'ETH', 'DIVE']

interface Dependencies {
  coins: Coins
  market: Pick<MembersMarket, 'price'>
  cardOf: (member: Member) => Card | undefined
  pace: Pace
}

type Caller = Pick<MemberCall<object>, 'language' | 'objectStore'>

export type Partners = ReturnType<typeof partnersArea>

/** Companies that sell coins to members, who pay them on pages of theirs, and that buy coins from members. */
export function partnersArea(context: Frame, ledger: Journal, { coins, market, cardOf, pace }: Dependencies) {
  const { clock, chance } = context
  const prices = deskPrices(clock, market.price, margin)
  const orders = openOrders(clock, ledger, pace, {
    purse: outside.market,
    name: 'Harbour Pay',
    kinds: { buyer: 'boughtFromPartner', seller: 'soldToPartner' },
    firstId: 60_001,
  })
  /** What opens the page on which a purchase is paid. */
  const keys = new Map<Order, string>()

  /** Of a sale, in the coin. */
  function boundsOf(coin: string): Record<'min' | 'max', Decimal> {
    const worth = (yuan: number) => exact(Number(exact(yuan).div(market.price(coin)).toPrecision(1)))
    return { min: worth(bounds.min), max: worth(bounds.max) }
  }

  context.answerMember(partnerDesk.terms, ({ member, objectStore, language }) => {
    const card = cardOf(member)
    return {
      bankInfo: {
        bankCardNo: card?.number ?? '',
        bankName: card?.bank ?? '',
        realName: card?.holder ?? '',
      },
      coinList: offered.map((unit) => {
        const { min, max } = boundsOf(unit)
        const coin = coins.byCode(unit)
        return {
          unit,
          name: coin?.name,
          nameCn: coin && chineseName(coin, language),
          imgUrl: `${objectStore}coins/${unit}.svg`,
          buyPrice: onWire(prices.quote(member.user.id, unit, 'buyer')),
          sellPrice: onWire(prices.quote(member.user.id, unit, 'seller')),
          quantityScale: coins.decimals(unit),
          minCoinAmount: onWire(min),
          maxCoinAmount: onWire(max),
          buyFeeRate: feeRate,
          sellFeeRate: feeRate,
        }
      }),
      legalList: [
        {
          legalUnit: 'CNY',
          legalName: 'Chinese Yuan',
          name: 'Chinese Yuan',
          nameCn: '人民币',
          imgUrl: `${objectStore}country/CN.png`,
          payMinCny: bounds.min,
          payMaxCny: bounds.max,
          payMinCnyStr: bounds.min.toLocaleString('en'),
          payMaxCnyStr: bounds.max.toLocaleString('en'),
        },
      ],
    }
  })

  type Wanted = MemberCall<Record<'coinUnit' | 'legalUnit' | 'payAmount', string>>

  /** `given` is money in a purchase, coins in a sale. */
  function read({ fields, member }: Wanted) {
    if (!member.security.phoneVerified) return errors.provePerson
    const coin = offered.find((each) => each === fields.coinUnit)
    if (!coin || fields.legalUnit !== 'CNY') return errors.unknownCoin
    const given = amountFrom(fields.payAmount)
    return given ? { coin, given } : errors.badAmount
  }
  const feeOf = (amount: Decimal) => amount.times(feeRate).toDecimalPlaces(8)

  context.answerMember(partnerDesk.buy, (call) => {
    const wanted = read(call)
    if (wanted instanceof Refusal) return wanted
    const { coin, given: sum } = wanted
    if (!sum.isInteger()) return errors.badAmount
    if (sum.lessThan(bounds.min) || sum.greaterThan(bounds.max))
      return outsideBounds(`${bounds.min} CNY`, `${bounds.max} CNY`)
    const member = call.member.user.id
    const price = prices.seen(member, coin, 'buyer')
    const amount = sum.div(price).toDecimalPlaces(coins.decimals(coin))
    const order = orders.place({ member, side: 'buyer', coin, price, amount, sum, fee: feeOf(amount) })
    if (order instanceof Refusal) return order
    keys.set(order, lettersAndDigits(16, chance))
    return { otcOrderNo: order.no, link: linkTo(order, call) }
  })

  context.answerMember(partnerDesk.sell, (call) => {
    const wanted = moneyLock(call.member) ?? read(call)
    if (wanted instanceof Refusal) return wanted
    const card = cardOf(call.member)
    if (!card) return errors.noCard
    const { coin, given: amount } = wanted
    if (amount.decimalPlaces() > coins.decimals(coin)) return errors.badAmount
    const { min, max } = boundsOf(coin)
    const named = (limit: Decimal) => withCoin(limit, { code: coin, name: '' })
    if (amount.lessThan(min) || amount.greaterThan(max)) return outsideBounds(named(min), named(max))
    const member = call.member.user.id
    const price = prices.seen(member, coin, 'seller')
    const sum = amount.times(price).toDecimalPlaces(2)
    const order = orders.place({ member, side: 'seller', coin, price, amount, sum, fee: feeOf(amount), card })
    return order instanceof Refusal ? order : { otcOrderNo: order.no }
  })

  const find = (member: Member, side: TradeSide, number?: string) =>
    orders.of(member, side).find((order) => order.no === number)

  context.answerMember(partnerDesk.confirmReceipt, ({ fields, member }) =>
    orders.move(find(member, 'seller', fields.otcOrderNo), orders.complete),
  )
  context.answerMember(partnerDesk.endPurchaseAppeal, ({ fields, member }) =>
    orders.endAppeal(find(member, 'buyer', fields.otcOrderNo)),
  )
  context.answerMember(partnerDesk.endSaleAppeal, ({ fields, member }) =>
    orders.endAppeal(find(member, 'seller', fields.otcOrderNo)),
  )

  const detail =
    (side: TradeSide) =>
    ({ fields, member, ...call }: MemberCall<{ otcOrderNo: string }>) => {
      const order = find(member, side, fields.otcOrderNo)
      return order ? record(order, call) : errors.unknownOrder
    }
  context.answerMember(partnerDesk.purchase, detail('buyer'))
  context.answerMember(partnerDesk.sale, detail('seller'))
  const list =
    (side: TradeSide) =>
    ({
      fields,
      member,
      ...call
    }: MemberCall<{ tradeStatus?: number; pageNo?: number; pageSize?: number }>) => {
      const { tradeStatus: wanted } = fields
      const chosen = orders.of(member, side).filter((order) => !wanted || String(statusOf(order)) === wanted)
      return countedPage(chosen, fields, (order) => record(order, call))
    }
  context.answerMember(partnerDesk.purchases, list('buyer'))
  context.answerMember(partnerDesk.sales, list('seller'))

  function record(order: Order, call: Caller): PartnerOrder {
    const { side, coin, price, amount, sum, fee, card, reason, createdAt } = order
    const isPurchase = side === 'buyer'
    // A member who sells gets no money for the part that is the fee.
    const paid = isPurchase ? sum : amount.minus(fee).times(price).toDecimalPlaces(0)
    return {
      otcOrderNo: order.no,
      tradeStatus: statusOf(order),
      remark: reason ? inLanguage(reason, call.language) : '',
      coinUnit: coin,
      legalUnit: 'cny',
      orderTime: createdAt,
      unitPriceStr: price.toFixed(),
      coinAmountStr: amount.toFixed(),
      legalAmountStr: paid.toFixed(),
      arriveUnitPriceStr: price.toFixed(),
      arriveCoinAmountStr: (isPurchase ? amount.minus(fee) : amount).toFixed(),
      arriveLegalAmountStr: paid.toFixed(),
      feeStr: fee.toFixed(),
      ...(isPurchase ? { payLink: linkTo(order, call) } : { payChannel: 'bank', payCardNo: card?.number }),
    }
  }

  /** The partner's page as the member's phone reaches it, and in his language. */
  const linkTo = (order: Order, { language, objectStore }: Caller) =>
    new URL(`../cashier?key=${keys.get(order)}&lang=${encodeURIComponent(language)}`, objectStore).href

  return {
    orders,
    prices,
    bounds,
    /** What a coin costs a member, or brings him, once the fee is taken off. */
    priceAfterFee: (price: Decimal, side: TradeSide): Decimal =>
      side === 'buyer' ? price.div(1 - feeRate) : price.times(1 - feeRate),
    /** The purchase that a key opens the page of. */
    byKey: (key: string) => [...keys].find(([, its]) => its === key)?.[0],
  }
}

const statuses = {
  member: partnerStatus.waitsForMember,
  desk: partnerStatus.waitsForPartner,
  appealed: partnerStatus.appealed,
  done: partnerStatus.done,
  failed: partnerStatus.failed,
  refused: partnerStatus.returned,
} as const satisfies Record<State, PartnerStatus>

/** The coins of a sale that doesn't come off are returned. */
const statusOf = ({ state, side }: Order): PartnerStatus =>
  state === 'failed' && side === 'seller' ? partnerStatus.returned : statuses[state]
