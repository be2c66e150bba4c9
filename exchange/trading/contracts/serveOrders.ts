/*
 * Answers the requests about contract orders: market data for the trading page, opening, closing,
 * cancelling, and the lists of open and past orders. A handler turns text fields into typed
 * values, returns the first refusal it meets, and only then calls the function that changes
 * anything, so a refused request leaves no partial trade. Orders are looked up by the member's own
 * id. Both lists pass through one filter, which also sorts them, before they are cut into pages.
 */
import { contracts } from '@common/backend/contracts'
import type { CouponPurpose } from '@common/records/coupons'
import { Refusal } from '../../core/context'
import type { ExchangeContext } from '../../core/context'
import { isInPeriod } from '../../core/isInPeriod'
import { toPage } from '../../core/pages'
import type { Markets } from '../../markets'
import { parseAmount, toDecimal } from '../../money/amounts'
import { couponFor } from '../../money/coupons'
import type { Coupons } from '../../money/coupons'
import { closePosition, closeAll } from './closing'
import { findPositionPair, isGiven, isTrialModel, parseOrderPrices, parsePrice } from './fields'
import type { ContractMarket } from './contractMarket'
import { openPosition } from './opening'
import type { Order } from './orders'
import { orderRecord } from './records'
import { errors } from './words'

/**
 * Used unless a caller names other purposes; opening a trial position does, because it is paid by
 * a trial coupon.
 */
const feeCoupons: CouponPurpose[] = [couponFor.contractFees, couponFor.contractTrading]

export function serveOrders(
  context: ExchangeContext,
  contractMarket: ContractMarket,
  markets: Markets,
  coupons: Coupons,
) {
  const { orderStore, engine } = contractMarket
  // A placed order is answered with no data, so only a refusal is passed on.
  const refusalOf = (outcome: Order | Refusal) => (outcome instanceof Refusal ? outcome : undefined)

  // Without a coupon number the result is undefined, which means trading without one. With a
  // number it can be a Refusal, so callers must test for that before they use it.
  const couponOf = (member: number, no: string | undefined, purposes = feeCoupons) =>
    no ? coupons.findUsable(member, no, ...purposes) : undefined

  // Registered with answer and not answerMember, because it reads no member data.
  context.answer(contracts.start, ({ fields: { symbol } }) => {
    const terms = symbol && markets.contractTerms(symbol)
    const book = symbol && markets.book('contract', symbol)
    if (!terms || !book) return errors.contract
    return {
      ...terms,
      price: markets.lastPrice('contract', symbol) ?? 0,
      close: markets.markPrice(symbol) ?? 0,
      orderBook: { bid: book.bid.items, ask: book.ask.items },
    }
  })

  // The checks run from the contract to the coupon and the first failure is the answer. Opening
  // comes last, after every field has been parsed.
  context.answerMember(contracts.open, ({ fields, member: { user } }) => {
    const isTrial = isTrialModel(fields.positionModel)
    const contract = contractMarket.contractById(fields.contractCoinId)
    if (!contract) return errors.contract
    if (!markets.isOpen('contract', contract.symbol)) return errors.notOpen
    const prices = parseOrderPrices(fields, contract)
    if (prices instanceof Refusal) return prices
    // A price that was not given stays undefined, while one that cannot be used becomes a Refusal,
    // so the two results are checked separately below.
    const [takeProfit, stopLoss] = [fields.takeProfitPrice, fields.stopLossPrice].map((price) =>
      isGiven(price) ? parsePrice(price, contract) : undefined,
    )
    if (takeProfit instanceof Refusal) return takeProfit
    if (stopLoss instanceof Refusal) return stopLoss
    const coupon = couponOf(user.id, fields.couponNo, isTrial ? [couponFor.trial] : feeCoupons)
    if (coupon instanceof Refusal) return coupon
    // A missing direction counts as 0, a long. The three size fields are handed on side by side,
    // and a missing leverage stays undefined instead of becoming NaN.
    return refusalOf(
      openPosition(contractMarket, {
        member: user.id,
        isTrial,
        contract,
        isLong: Number(fields.direction ?? 0) === 0,
        size: {
          volume: parseAmount(fields.volume),
          amount: parseAmount(fields.amount),
          turnover: parseAmount(fields.turnover),
        },
        leverage: fields.leverage === undefined ? undefined : Number(fields.leverage),
        ...prices,
        takeProfit,
        stopLoss,
        coupon,
      }),
    )
  })

  context.answerMember(contracts.close, ({ fields, member: { user } }) => {
    const positionPair = findPositionPair(contractMarket, user.id, fields)
    if (!positionPair) return errors.contract
    const prices = parseOrderPrices(fields, positionPair.contract)
    if (prices instanceof Refusal) return prices
    const coupon = couponOf(user.id, fields.couponNo)
    if (coupon instanceof Refusal) return coupon
    // Contracts are whole numbers, so a volume of 2.7 closes 2, and a volume that gives no amount
    // counts as 0.
    return refusalOf(
      closePosition(contractMarket, {
        // Direction 0 buys, which closes a short.
        position: Number(fields.direction) === 0 ? positionPair.short : positionPair.long,
        contracts: (parseAmount(fields.volume) ?? toDecimal(0)).floor().toNumber(),
        ...prices,
        coupon,
      }),
    )
  })

  context.answerMember(contracts.closeAll, ({ fields, member: { user } }) => {
    const positionPair = findPositionPair(contractMarket, user.id, fields)
    if (!positionPair) return errors.contract
    const coupon = couponOf(user.id, fields.couponNo)
    if (coupon instanceof Refusal) return coupon
    // Type 0 names the long side itself. This differs from the direction in the close request
    // above, where 0 names the buying order and so the short.
    return refusalOf(
      closeAll(contractMarket, Number(fields.type) === 0 ? positionPair.long : positionPair.short, coupon),
    )
  })

  context.answerMember(contracts.cancel, ({ fields, member: { user } }) => {
    // The search is limited to the member's own orders, so the id of somebody else's order gives
    // errors.order.
    const order = orderStore.find(user.id, fields.entrustId ?? '')
    if (!order) return errors.order
    // The order exists but the engine did not cancel it, for which the member gets a different
    // error than for an unknown id.
    return engine.cancel(order) ? undefined : errors.openOrder
  })

  context.answerMember(contracts.current, ({ fields, member: { user } }) =>
    toPage(filterOrders(orderStore.open(user.id), fields), fields, orderRecord),
  )
  context.answerMember(contracts.history, ({ fields, member: { user } }) =>
    toPage(filterOrders(orderStore.past(user.id), fields), fields, orderRecord),
  )
  context.answerMember(contracts.detail, ({ fields, member: { user } }) => {
    const order = orderStore.find(user.id, fields.id ?? '')
    return order ? orderRecord(order) : errors.order
  })
}

/**
 * Values arrive as request text, so flags are compared with '1'. A missing field switches its
 * filter off, except positionModel, which always selects either trial or real orders.
 */
interface Filter {
  positionModel?: string
  contractCoinId?: string
  startTime?: string
  endTime?: string
  orderBy?: string
  hideCancel?: string
}

/**
 * The start and end times stay together in period, which goes to isInPeriod as it is.
 */
function filterOrders(
  orders: readonly Order[],
  { positionModel, contractCoinId, orderBy, hideCancel, ...period }: Filter,
): Order[] {
  const isTrial = isTrialModel(positionModel)
  // This time drives both the period filter and the sorting. An order created at 10 and completed
  // at 50 falls in a period of 40 to 60 only when orderBy is '1'. One not yet completed falls back
  // to its creation time.
  const timeOf = (order: Order) =>
    orderBy === '1' ? (order.completedAt ?? order.createdAt) : order.createdAt
  // The filter returns a new array, so sorting it leaves the store's list alone. Orders with equal
  // times are put in descending id order, which keeps pages stable.
  return orders
    .filter(
      (order) =>
        order.position.positionPair.isTrial === isTrial &&
        (!contractCoinId || order.position.positionPair.contract.id === Number(contractCoinId)) &&
        isInPeriod(timeOf(order), period) &&
        !(hideCancel === '1' && order.status.endsWith('CANCEL')),
    )
    .sort((a, b) => timeOf(b) - timeOf(a) || b.id - a.id)
}
