/*
 * Runs the desk at which members buy USDT from the exchange or sell it back for yuan. The terms
 * quote a price to the member, and placeOrder accepts amounts that fit such a quote, then leaves
 * the order to the desk orders created here. Members move an order on by declaring a payment,
 * cancelling or confirming receipt, and each of these first looks the order up among their own.
 * Sides are named from the member's view throughout, so a buyer's order is one in which the
 * exchange delivers coins. The caller gets the orders, the exchange's card and a switch for each
 * side.
 */
import { houseDesk } from '@common/backend/desks'
import type { TradeSide } from '@common/records/c2c/sides'
import { byBankCard, type DeskCard, type HouseOrder, type HouseStatus } from '@common/records/desks'
import { Refusal } from '../core/context'
import type { Call, ExchangeContext, Member, MemberCall } from '../core/context'
import { toCountedPage } from '../core/pages'
import { inLanguage } from '../core/wording'
import { chineseName } from '../markets/chineseNames'
import { isFullyVerified } from '../members/isFullyVerified'
import { withdrawalLock } from '../members/withdrawalLock'
import { parseAmount, zero, toWireAmount } from '../money/amounts'
import type { Ledger } from '../money/journal'
import { house as houseAccounts } from '../money/ledgerAccounts'
import type { Card, MembersMarket } from './membersMarket'
import { createDeskOrders, type Order, type Pace } from './orders'
import { createDeskPrices } from './prices'
import { errors, outsideLimits } from './words'

/**
 * Shown in the terms and enforced on new orders, so both have to keep using these values.
 */
const yuanLimits = { min: 100, max: 50_000 }
const margin = 0.004
const coin = 'USDT'
/**
 * Decimals allowed in an amount of coins, announced in the terms and checked in placeOrder.
 */
const decimals = 2

/**
 * Where buyers send their money. It is stored with each purchase, just as the member's own card is
 * stored with a sale.
 */
const ownCard: Card = {
  number: '6217 0031 0004 5529 018',
  bank: 'River Bank',
  holder: 'Tarvello Trading Ltd.',
}
/**
 * Each order gets a name by its id modulo the length of this list, so order 50001 shows Willow
 * each time it is read. Adding a name changes those shown on existing orders.
 */
const clerkNames = ['Harbour', 'Willow', 'Northgate', 'Amber']

/** The list filter uses these positions. */
const statuses = ['UNPAID', 'PAID', 'COMPLETED', 'CANCELED', 'REJECT'] as const satisfies HouseStatus[]

interface Dependencies {
  market: Pick<MembersMarket, 'price' | 'cardOf'>
  pace: Pace
}

/** Members and the exchange pay by bank transfer. */
export function serveHouse(context: ExchangeContext, ledger: Ledger, { market, pace }: Dependencies) {
  const { clock } = context
  // Takes the price as a function, so that later changes of the market price reach this desk.
  const prices = createDeskPrices(clock, market.price, margin)
  const orders = createDeskOrders(clock, ledger, pace, {
    account: houseAccounts.desk,
    name: 'Tarvello',
    kinds: { buyer: 'boughtDirectly', seller: 'soldDirectly' },
    firstId: 50_001,
  })
  // Read for new orders and for the terms. Closing a side leaves orders that are already placed
  // untouched.
  const isOpen: Record<TradeSide, boolean> = { buyer: true, seller: true }

  // A member without a card gets empty texts and no id instead of a refusal, so the terms can
  // still be shown.
  const cardRecord = (card?: Card): DeskCard => ({
    id: card?.id,
    bankCardNo: card?.number ?? '',
    bankName: card?.bank ?? '',
    realName: card?.holder ?? '',
  })
  context.answerMember(houseDesk.card, ({ member }) => cardRecord(market.cardOf(member)))

  // More than a read: the prices quoted here to this member are those that placeOrder can find
  // again. An order needs such a quote first.
  context.answerMember(houseDesk.terms, ({ member, objectStore, language }) => ({
    bankInfo: cardRecord(market.cardOf(member)),
    coinList: [
      {
        unit: coin,
        name: 'Tether',
        nameCn: chineseName({ code: coin, name: 'Tether' }, language),
        imgUrl: `${objectStore}coins/${coin}.svg`,
        buyPrice: toWireAmount(prices.quote(member.user.id, coin, 'buyer')),
        sellPrice: toWireAmount(prices.quote(member.user.id, coin, 'seller')),
        quantityScale: decimals,
        buyFeeRate: 0,
        sellFeeRate: 0,
      },
    ],
    legalList: [
      {
        unit: 'CNY',
        legalUnit: 'CNY',
        imgUrl: `${objectStore}country/CN.png`,
        minBuy: yuanLimits.min,
        maxBuy: yuanLimits.max,
        minSell: yuanLimits.min,
        maxSell: yuanLimits.max,
        quantityScale: 2,
      },
    ],
    ctcBuyEnable: isOpen.buyer,
    ctcSellEnable: isOpen.seller,
  }))

  type OrderCall = Call<Partial<Record<'coinAmount' | 'coinUnit' | 'legalAmount' | 'legalUnit', string>>>

  // Checks run from the general to the particular, and the first failure is the answer: closed
  // side, identity, currency, amounts, limits, price. Nothing is booked before orders.place.
  function placeOrder({ fields }: OrderCall, member: Member, side: TradeSide, card: Card) {
    if (!isOpen[side]) return errors.closed
    if (!isFullyVerified(member)) return errors.verifyFirst
    if (fields.coinUnit !== coin || fields.legalUnit !== 'CNY') return errors.unknownCoin
    const [amount, sum] = [parseAmount(fields.coinAmount), parseAmount(fields.legalAmount)]
    // More decimals are refused and not rounded, so 1.005 coins is a bad amount and the member
    // never gets a different order than he typed.
    if (!amount || !sum || amount.decimalPlaces() > decimals || sum.decimalPlaces() > 2)
      return errors.badAmount
    if (sum.lessThan(yuanLimits.min) || sum.greaterThan(yuanLimits.max))
      return outsideLimits(`${yuanLimits.min} CNY`, `${yuanLimits.max} CNY`)
    // The request holds no price, so it is recovered from the two amounts and the quotes of this
    // member. Division would not do: 1000 yuan at 7.05 gives 141.84 coins, which multiply back to
    // 999.972. The decimals are passed along because of this rounding.
    const price = prices.findQuoted(amount, sum, decimals, member.user.id, coin, side)
    if (!price) return errors.priceChanged
    const order = orders.place({ member: member.user.id, side, coin, price, amount, sum, fee: zero, card })
    // The member gets just the id and reads the rest through the order endpoint. A refusal by
    // orders.place is passed on as it is.
    return order instanceof Refusal ? order : { id: order.id }
  }
  context.answerMember(houseDesk.buy, (call) => placeOrder(call, call.member, 'buyer', ownCard))
  // A lock is reported even if the card is missing too. The bankId must name the card the member
  // has now, so a sale cannot pay out to a card that was replaced after the member opened the
  // form.
  context.answerMember(houseDesk.sell, (call) => {
    const [lock, card] = [withdrawalLock(call.member), market.cardOf(call.member)]
    if (lock) return lock
    return card && String(card.id) === call.fields.bankId
      ? placeOrder(call, call.member, 'seller', card)
      : errors.noCard
  })

  // Searches the member's own orders alone, so the id of another member's order is as unknown as
  // one that does not exist. The sides narrow the search to orders for which a step makes sense.
  const find = (member: Member, id?: string, sides: TradeSide[] = ['buyer', 'seller']) =>
    sides.flatMap((side) => orders.of(member, side)).find((order) => String(order.id) === id)

  // Limited to purchases, because in a sale it is the exchange that sends the money.
  context.answerMember(houseDesk.declarePaid, ({ fields, member }) =>
    fields.img
      ? orders.runMemberStep(find(member, fields.orderId, ['buyer']), orders.declarePaid)
      : errors.noProof,
  )
  context.answerMember(houseDesk.cancel, ({ fields, member }) =>
    orders.runMemberStep(find(member, fields.orderId, ['buyer']), (order) => orders.fail(order, 'failed')),
  )
  // The counterpart for sales: the member confirms that the exchange's money has arrived, which
  // completes the order.
  context.answerMember(houseDesk.confirmReceipt, ({ fields, member }) =>
    orders.runMemberStep(find(member, fields.orderId, ['seller']), orders.complete),
  )

  context.answerMember(houseDesk.order, ({ fields, member, ...call }) => {
    const order = find(member, fields.orderId)
    return order ? orderRecord(order, call) : errors.unknownOrder
  })
  // Takes the side first and returns the handler, so purchases and sales share the filter and the
  // paging.
  const listOrders =
    (side: TradeSide) =>
    ({ fields, member, ...call }: MemberCall<{ status?: number; pageNo?: number; pageSize?: number }>) => {
      // Positions count from 1, so status 3 means COMPLETED. Zero or no status lists everything,
      // and a number beyond the list matches no order.
      const status = fields.status && statuses[Number(fields.status) - 1]
      const listed = orders.of(member, side).filter((order) => !fields.status || statusOf(order) === status)
      return toCountedPage(listed, fields, (order) => orderRecord(order, call))
    }
  context.answerMember(houseDesk.purchases, listOrders('buyer'))
  context.answerMember(houseDesk.sales, listOrders('seller'))

  function orderRecord(
    order: Order,
    { language, objectStore }: Pick<MemberCall<object>, 'language' | 'objectStore'>,
  ) {
    const { id, orderNo, side, amount, price, sum, card, reason, createdAt } = order
    // Taken from the current pace and not from the order, so a changed deadline also shows on
    // older orders. By default this is 900 seconds, and 1800 for confirming a sale.
    const seconds = Math.round(pace.deadlineMs / 1000)
    return {
      id,
      orderSn: orderNo,
      direction: side === 'buyer' ? 0 : 1,
      status: statusOf(order),
      unit: order.coin,
      unitImg: `${objectStore}coins/${order.coin}.svg`,
      legalUnit: 'CNY',
      amount: toWireAmount(amount),
      price: toWireAmount(price),
      money: toWireAmount(sum),
      payMode: byBankCard,
      bank: card?.bank,
      cardNo: card?.number,
      realName: card?.holder,
      acceptorName: clerkNames[id % clerkNames.length],
      cancelReason: reason && inLanguage(reason, language),
      createTime: createdAt,
      buyUnpayTimeout: seconds,
      sellUnpayTimeout: seconds,
      sellConfirmTimeout: 2 * seconds,
    } satisfies HouseOrder
  }

  return {
    orders,
    card: ownCard,
    // The void drops the value of the assignment, so callers get nothing back.
    setOpen: (side: TradeSide, isDeskOpen: boolean) => void (isOpen[side] = isDeskOpen),
  }
}

/** An order counts as paid when the seller has to confirm the money. */
function statusOf({ state, side }: Order): HouseStatus {
  // The final states map directly. In the others it matters whose turn it is: a buyer who has to
  // act has not paid yet, while a seller who has to act is being asked to confirm money already
  // sent. With the exchange to act, it is the other way round.
  switch (state) {
    case 'done':
      return 'COMPLETED'
    case 'failed':
      return 'CANCELED'
    case 'refused':
      return 'REJECT'
    default:
      return (state === 'member') === (side === 'buyer') ? 'UNPAID' : 'PAID'
  }
}
