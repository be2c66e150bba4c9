/*
 * Answers the requests about contract orders: terms and prices, opening, closing, cancelling and
 * the order lists. Each handler turns text fields into typed values, returns the first refusal it
 * meets, and only then calls `open`, `close`, `closeAll` or the dealer. The lists share one path:
 * `ofModel` narrows by model and contract, `chosen` filters by time and sorts, and `pageOf` cuts
 * the page.
 */
import { contracts } from '@common/backend/contracts'
import type { CouponPurpose } from '@common/records/coupons'
import { Refusal } from '../../frame/frame'
import type { Frame } from '../../frame/frame'
import { pageOf } from '../../frame/pages'
import type { Markets } from '../../markets'
import { amountFrom, exact } from '../../money/amounts'
import { couponFor } from '../../money/coupons'
import type { Coupons } from '../../money/coupons'
import { close, closeAll } from './closing'
import { isGiven, modelFrom, orderPrices, priceFrom } from './fields'
import type { Floor } from './floor'
import { open } from './opening'
import type { Order } from './orders'
import { orderRecord } from './records'
import { errors } from './words'

/**
 * The default for opening and closing; an opening order in model 2 asks for trial coupons instead.
 */
const feeCoupons: CouponPurpose[] = [couponFor.contractFees, couponFor.contractTrading]

/** What members say and ask about their orders. */
export function orderAnswers(context: Frame, floor: Floor, markets: Markets, coupons: Coupons) {
  const { books, dealer, holdings } = floor
  /** An order that was taken has nothing more to say. */
  const said = (outcome: Order | Refusal) => (outcome instanceof Refusal ? outcome : undefined)

  // Without a coupon number the result is undefined and the order goes on without one. A number
  // that fails gives a refusal, which callers must check before using the result.
  const couponOf = (member: number, no: string | undefined, purposes = feeCoupons) =>
    no ? coupons.findUsable(member, no, ...purposes) : undefined

  context.answer(contracts.start, ({ fields: { symbol } }) => {
    // A missing or empty symbol passes through both lookups and ends in the same refusal as an
    // unknown one.
    const terms = symbol && markets.contractTerms(symbol)
    const book = symbol && markets.book('contract', symbol)
    if (!terms || !book) return errors.contract
    // `close` carries the mark price, not a closing price. Both prices fall back to 0 while none
    // is known.
    return {
      ...terms,
      price: markets.lastPrice('contract', symbol) ?? 0,
      close: markets.markPrice(symbol) ?? 0,
      orderBook: { bid: book.bid.items, ask: book.ask.items },
    }
  })

  context.answerMember(contracts.open, ({ fields, member: { user } }) => {
    const model = modelFrom(fields.positionModel)
    const contract = floor.contractOf(fields.contractCoinId)
    if (!contract) return errors.contract
    if (!markets.isOpen('contract', contract.symbol)) return errors.openYet
    const prices = orderPrices(fields, contract)
    if (prices instanceof Refusal) return prices
    // A price that was not given stays undefined, while one that cannot be used becomes a refusal.
    // `map` keeps the order, so the first result is the take-profit.
    const [takeProfit, stopLoss] = [fields.takeProfitPrice, fields.stopLossPrice].map((price) =>
      isGiven(price) ? priceFrom(price, contract) : undefined,
    )
    if (takeProfit instanceof Refusal) return takeProfit
    if (stopLoss instanceof Refusal) return stopLoss
    const coupon = couponOf(user.id, fields.couponNo, model === 2 ? [couponFor.trial] : feeCoupons)
    if (coupon instanceof Refusal) return coupon
    // A missing direction counts as 0, which is long.
    return said(
      open(floor, {
        member: user.id,
        model,
        contract,
        long: Number(fields.direction ?? 0) === 0,
        size: {
          volume: amountFrom(fields.volume),
          amount: amountFrom(fields.amount),
          turnover: amountFrom(fields.turnover),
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
    const contract = floor.contractOf(fields.contractCoinId)
    if (!contract) return errors.contract
    const prices = orderPrices(fields, contract)
    if (prices instanceof Refusal) return prices
    const coupon = couponOf(user.id, fields.couponNo)
    if (coupon instanceof Refusal) return coupon
    const holding = holdings.of(user.id, modelFrom(fields.positionModel), contract)
    // Only whole contracts are closed: a volume of 12.7 becomes 12, and a missing one becomes 0.
    return said(
      close(floor, {
        // A buyer closes a short.
        position: Number(fields.direction) === 0 ? holding.short : holding.long,
        contracts: (amountFrom(fields.volume) ?? exact(0)).floor().toNumber(),
        ...prices,
        coupon,
      }),
    )
  })

  context.answerMember(contracts.closeAll, ({ fields, member: { user } }) => {
    const contract = floor.contractOf(fields.contractCoinId)
    if (!contract) return errors.contract
    const coupon = couponOf(user.id, fields.couponNo)
    if (coupon instanceof Refusal) return coupon
    const holding = holdings.of(user.id, modelFrom(fields.positionModel), contract)
    // Here 0 names the side of the position, so it closes the long. In `contracts.close`, 0 is the
    // direction of the order and closes the short.
    return said(closeAll(floor, Number(fields.type) === 0 ? holding.long : holding.short, coupon))
  })

  context.answerMember(contracts.cancel, ({ fields, member: { user } }) => {
    // The search includes the member's id, and a missing order id is looked up as an empty string.
    const order = books.find(user.id, fields.entrustId ?? '')
    if (!order) return errors.order
    // The order exists but the dealer did not cancel it, which is a different error from an
    // unknown order.
    return dealer.cancel(order) ? undefined : errors.openOrder
  })

  // The model is compared even when the field is missing, using what `modelFrom` makes of that.
  // The contract is compared only when one is given.
  const ofModel = (
    orders: readonly Order[],
    { positionModel, contractCoinId }: Record<string, string | undefined>,
  ) =>
    orders.filter(
      ({ position: { holding } }) =>
        holding.model === modelFrom(positionModel) &&
        (!contractCoinId || holding.contract.id === Number(contractCoinId)),
    )

  // Filtering and sorting come before paging, so page numbers count only the matching orders.
  context.answerMember(contracts.current, ({ fields, member: { user } }) =>
    pageOf(chosen(ofModel(books.open(user.id), fields), fields), fields, orderRecord),
  )
  context.answerMember(contracts.history, ({ fields, member: { user } }) =>
    pageOf(chosen(ofModel(books.past(user.id), fields), fields), fields, orderRecord),
  )
  context.answerMember(contracts.detail, ({ fields, member: { user } }) => {
    const order = books.find(user.id, fields.id ?? '')
    return order ? orderRecord(order) : errors.order
  })
}

/**
 * The values are still text, as they come from the request; `chosen` converts the times.
 */
interface Filter {
  startTime?: string
  endTime?: string
  orderBy?: string
  hideCancel?: string
}

/** Within a time, and sorted by it: that of the order, or that of its last fill. The newest first. */
function chosen(orders: readonly Order[], { startTime, endTime, orderBy, hideCancel }: Filter): Order[] {
  // An order without a completion time is placed by its creation time.
  const timeOf = (order: Order) =>
    orderBy === '1' ? (order.completedAt ?? order.createdAt) : order.createdAt
  // Both time limits are inclusive. Hiding applies to statuses that end in `CANCEL`, manual or
  // automatic, so a failed order stays visible. Orders of the same time are sorted by id, the
  // higher first, which keeps pages stable.
  return orders
    .filter(
      (order) =>
        timeOf(order) >= Number(startTime ?? 0) &&
        timeOf(order) <= Number(endTime ?? Infinity) &&
        !(hideCancel === '1' && order.status.endsWith('CANCEL')),
    )
    .sort((a, b) => timeOf(b) - timeOf(a) || b.id - a.id)
}
