/*
 * Lets members buy coins from a partner and sell coins to it, with the orders themselves run by
 * the shared desk orders. The terms show each member prices that are remembered for a while, and a
 * later purchase or sale takes the last one still valid. Requests are parsed, held against the
 * limits, turned into amount, sum and fee, and then placed. Members only reach their own orders,
 * by side and order number. The returned object gives other code the orders, the prices and a way
 * from a payment page's key to its order.
 */
import { partnerDesk } from '@common/backend/desks'
import type { TradeSide } from '@common/records/c2c/sides'
import { type PartnerOrder, type PartnerStatus, partnerStatus } from '@common/records/desks'
import type { Decimal } from 'decimal.js'
import { Refusal } from '../core/context'
import type { ExchangeContext, Member, MemberCall } from '../core/context'
import { toCountedPage } from '../core/pages'
import { randomText } from '../core/secrets'
import { inLanguage } from '../core/wording'
import { chineseName } from '../markets/chineseNames'
import { withdrawalLock } from '../members/withdrawalLock'
import { parseAmount, toDecimal, toWireAmount } from '../money/amounts'
import { withCoin } from '../money/coins'
import type { Coins } from '../money/coins'
import type { Ledger } from '../money/journal'
import { outside } from '../money/ledgerAccounts'
import type { Card, MembersMarket } from './membersMarket'
import { createDeskOrders, type Order, type Pace, type State } from './orders'
import { createDeskPrices } from './prices'
import { errors, outsideLimits } from './words'

/**
 * Purchases are held against these directly; for sales, `limitsOf` turns them into coins.
 */
const yuanLimits = { min: 100, max: 200_000 }
/**
 * At a market price of 7 yuan, members buy at 7.042 and sell at 6.958.
 */
const margin = 0.006
/**
 * Taken in coins, on top of the margin: 0.2 of 100 coins.
 */
const feeRate = 0.002
/**
 * Both the list that members see and the test for what they may trade, in this order.
 */
const offeredCoins = ['USDT', 'BTC', 'ETH', 'DIVE']

interface Dependencies {
  coins: Coins
  market: Pick<MembersMarket, 'price'>
  cardOf: (member: Member) => Card | undefined
  pace: Pace
}

/**
 * The parts of a call that an order's record and payment link depend on.
 */
type Caller = Pick<MemberCall<object>, 'language' | 'objectStore'>

export type Partners = ReturnType<typeof servePartners>

/** Companies that sell coins to members through payment pages of their own, and buy coins from members. */
export function servePartners(
  context: ExchangeContext,
  ledger: Ledger,
  { coins, market, cardOf, pace }: Dependencies,
) {
  const { clock, random } = context
  const prices = createDeskPrices(clock, market.price, margin)
  // Bought coins come out of the outside market account and sold coins go into it.
  const orders = createDeskOrders(clock, ledger, pace, {
    account: outside.market,
    name: 'Harbour Pay',
    kinds: { buyer: 'boughtFromPartner', seller: 'soldToPartner' },
    firstId: 60_001,
  })
  // Each key stands for one purchase in the address of its payment page. `buy` adds it once the
  // order is placed.
  const pageKeys = new Map<Order, string>()

  /** Of a sale, in the coin. */
  function limitsOf(coin: string): Record<'min' | 'max', Decimal> {
    // Rounds to one significant digit, so the limits are round numbers but not exact. At 7 yuan a
    // coin, 100 yuan become 10 coins instead of 14.28…, and 200,000 become 30,000 instead of
    // 28,571. `Number` turns text such as "3e+4" back into a plain number.
    const toCoins = (yuan: number) =>
      toDecimal(Number(toDecimal(yuan).div(market.price(coin)).toPrecision(1)))
    return { min: toCoins(yuanLimits.min), max: toCoins(yuanLimits.max) }
  }

  // Has a side effect: every quote made here is stored for the member, and `buy` and `sell` look
  // for it later. A member who trades soon after opening the page therefore gets the price shown
  // there.
  context.answerMember(partnerDesk.terms, ({ member, objectStore, language }) => {
    const card = cardOf(member)
    return {
      bankInfo: {
        bankCardNo: card?.number ?? '',
        bankName: card?.bank ?? '',
        realName: card?.holder ?? '',
      },
      coinList: offeredCoins.map((unit) => {
        // The same limits that `sell` enforces, worked out anew from the market price on each
        // call, so they can shift between the two.
        const { min, max } = limitsOf(unit)
        const coin = coins.byCode(unit)
        return {
          unit,
          name: coin?.name,
          nameCn: coin && chineseName(coin, language),
          imgUrl: `${objectStore}coins/${unit}.svg`,
          buyPrice: toWireAmount(prices.quote(member.user.id, unit, 'buyer')),
          sellPrice: toWireAmount(prices.quote(member.user.id, unit, 'seller')),
          quantityScale: coins.decimals(unit),
          minCoinAmount: toWireAmount(min),
          maxCoinAmount: toWireAmount(max),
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
          payMinCny: yuanLimits.min,
          payMaxCny: yuanLimits.max,
          payMinCnyStr: yuanLimits.min.toLocaleString('en'),
          payMaxCnyStr: yuanLimits.max.toLocaleString('en'),
        },
      ],
    }
  })

  type OrderCall = MemberCall<Record<'coinUnit' | 'legalUnit' | 'payAmount', string>>

  /** `payAmount` is money in a purchase, coins in a sale. */
  function parseOrder({ fields, member }: OrderCall) {
    // The tests that both sides share. Limits and decimals are left to the callers, because the
    // unit of the amount differs.
    if (!member.security.phoneVerified) return errors.verifyFirst
    const coin = offeredCoins.find((offered) => offered === fields.coinUnit)
    if (!coin || fields.legalUnit !== 'CNY') return errors.unknownCoin
    const payAmount = parseAmount(fields.payAmount)
    return payAmount ? { coin, payAmount } : errors.badAmount
  }
  // Charged on the coin amount for both sides, and part of that amount, not added to it.
  const feeOf = (amount: Decimal) => amount.times(feeRate).toDecimalPlaces(8)

  context.answerMember(partnerDesk.buy, (call) => {
    const request = parseOrder(call)
    if (request instanceof Refusal) return request
    const { coin, payAmount: sum } = request
    // Purchases are in whole yuan: 1,000 passes, 1,000.5 doesn't.
    if (!sum.isInteger()) return errors.badAmount
    if (sum.lessThan(yuanLimits.min) || sum.greaterThan(yuanLimits.max))
      return outsideLimits(`${yuanLimits.min} CNY`, `${yuanLimits.max} CNY`)
    const member = call.member.user.id
    // Falls back to the current price if the member has no valid quote.
    const price = prices.lastQuoted(member, coin, 'buyer')
    // 1,000 yuan at 7.042 come to about 142.005 coins, then rounded to the decimals of the coin.
    // The fee is taken from this rounded amount.
    const amount = sum.div(price).toDecimalPlaces(coins.decimals(coin))
    const order = orders.place({ member, side: 'buyer', coin, price, amount, sum, fee: feeOf(amount) })
    if (order instanceof Refusal) return order
    // Must come before the link is made, which reads the key from the map.
    pageKeys.set(order, randomText(16, random))
    return { otcOrderNo: order.orderNo, link: paymentLink(order, call) }
  })

  context.answerMember(partnerDesk.sell, (call) => {
    // A sale takes coins out of the account, so a withdrawal lock stops it; a purchase isn't
    // tested for one.
    const request = withdrawalLock(call.member) ?? parseOrder(call)
    if (request instanceof Refusal) return request
    const card = cardOf(call.member)
    // The money needs somewhere to go, so without a card no coins are held.
    if (!card) return errors.noCard
    const { coin, payAmount: amount } = request
    // Too many decimals are refused, not rounded, so the coins held are exactly those typed.
    if (amount.decimalPlaces() > coins.decimals(coin)) return errors.badAmount
    const { min, max } = limitsOf(coin)
    const withUnit = (limit: Decimal) => withCoin(limit, { code: coin })
    if (amount.lessThan(min) || amount.greaterThan(max)) return outsideLimits(withUnit(min), withUnit(max))
    const member = call.member.user.id
    const price = prices.lastQuoted(member, coin, 'seller')
    // Before the fee. What the member is paid is worked out in `orderRecord`.
    const sum = amount.times(price).toDecimalPlaces(2)
    const order = orders.place({ member, side: 'seller', coin, price, amount, sum, fee: feeOf(amount), card })
    return order instanceof Refusal ? order : { otcOrderNo: order.orderNo }
  })

  // Searches only the member's own orders of one side, so the number of another member's order
  // counts as unknown.
  const find = (member: Member, side: TradeSide, orderNo?: string) =>
    orders.of(member, side).find((order) => order.orderNo === orderNo)

  // The guard makes sure that the desk has paid and the order is still open before the held coins
  // move.
  context.answerMember(partnerDesk.confirmReceipt, ({ fields, member }) =>
    orders.runMemberStep(find(member, 'seller', fields.otcOrderNo), orders.complete),
  )
  context.answerMember(partnerDesk.endPurchaseAppeal, ({ fields, member }) =>
    orders.endAppeal(find(member, 'buyer', fields.otcOrderNo)),
  )
  context.answerMember(partnerDesk.endSaleAppeal, ({ fields, member }) =>
    orders.endAppeal(find(member, 'seller', fields.otcOrderNo)),
  )

  // Shared by purchases and sales. The rest of the call passes on the language and the address of
  // the object store.
  const showOrder =
    (side: TradeSide) =>
    ({ fields, member, ...call }: MemberCall<{ otcOrderNo: string }>) => {
      const order = find(member, side, fields.otcOrderNo)
      return order ? orderRecord(order, call) : errors.unknownOrder
    }
  context.answerMember(partnerDesk.purchase, showOrder('buyer'))
  context.answerMember(partnerDesk.sale, showOrder('seller'))
  const listOrders =
    (side: TradeSide) =>
    ({
      fields,
      member,
      ...call
    }: MemberCall<{ tradeStatus?: number; pageNo?: number; pageSize?: number }>) => {
      const { tradeStatus } = fields
      const listed = orders
        .of(member, side)
        .filter((order) => !tradeStatus || String(statusOf(order)) === tradeStatus)
      return toCountedPage(listed, fields, (order) => orderRecord(order, call))
    }
  context.answerMember(partnerDesk.purchases, listOrders('buyer'))
  context.answerMember(partnerDesk.sales, listOrders('seller'))

  // For a sale of 100 coins at 6.958 with a fee of 0.2, the record shows 100 coins and 694 yuan,
  // which is 99.8 × 6.958 rounded to whole yuan. For a purchase of 100 coins, the full sum is
  // shown and 99.8 coins arrive. Amounts go out as plain text, without exponents.
  function orderRecord(order: Order, call: Caller): PartnerOrder {
    const { side, coin, price, amount, sum, fee, card, reason, createdAt } = order
    const isPurchase = side === 'buyer'
    // The fee of a sale is deducted from the money.
    const paid = isPurchase ? sum : amount.minus(fee).times(price).toDecimalPlaces(0)
    return {
      otcOrderNo: order.orderNo,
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
      ...(isPurchase
        ? { payLink: paymentLink(order, call) }
        : { payChannel: 'bank', payCardNo: card?.number }),
    }
  }

  // The path is relative to the object store: from a base path of `/files/`, the page is at
  // `/cashier`.
  const paymentLink = (order: Order, { language, objectStore }: Caller) =>
    new URL(`../cashier?key=${pageKeys.get(order)}&lang=${encodeURIComponent(language)}`, objectStore).href

  return {
    orders,
    prices,
    yuanLimits,
    // The price for each coin that really arrives or is really paid for. A buyer at 7.042 gets
    // 0.998 of each coin and so pays about 7.056; a seller at 6.958 gets about 6.944.
    priceAfterFee: (price: Decimal, side: TradeSide): Decimal =>
      side === 'buyer' ? price.div(1 - feeRate) : price.times(1 - feeRate),
    // Gives undefined for an unknown key.
    byKey: (key: string) => [...pageKeys].find(([, orderKey]) => orderKey === key)?.[0],
  }
}

/**
 * A new state without an entry here fails to compile. Read it through `statusOf`, since a failed
 * sale differs from a failed purchase.
 */
const statuses = {
  member: partnerStatus.waitsForMember,
  desk: partnerStatus.waitsForPartner,
  appealed: partnerStatus.appealed,
  done: partnerStatus.done,
  failed: partnerStatus.failed,
  refused: partnerStatus.returned,
} as const satisfies Record<State, PartnerStatus>

/** A failed sale returns the coins. */
const statusOf = ({ state, side }: Order): PartnerStatus =>
  state === 'failed' && side === 'seller' ? partnerStatus.returned : statuses[state]
