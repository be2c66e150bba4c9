import { topics } from '@common/backend/markets'
import type { LatestTrade, Pair, Side } from '@common/records/markets'
import type { SpotOrderStatus } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../frame/clock'
import type { Refusal } from '../frame/frame'
import type { Markets } from '../markets'
import { exact, nothing } from '../money/amounts'
import { payWith } from '../money/coupons'
import type { Journal, Movement } from '../money/journal'
import { free, held, house, outside } from '../money/purses'
import { hasLimit, isBetter, SpotBook } from './spotBook'
import { feeOf, isOpen, leftAt, needs } from './spotOrder'
import type { Fill, SpotOrder } from './spotOrder'

type NewOrder = Pick<SpotOrder, 'member' | 'pair' | 'terms' | 'side' | 'limit' | 'amount' | 'coupon'>
type Traded = Pick<Fill, 'price' | 'amount'>

export type SpotTrading = ReturnType<typeof spotTrading>

/**
 * Members' orders. One that finds takers in the book is filled at their prices at once; what is left of it waits at its
 * own price, gets what is traded there, and all that it still wants when the price goes past it.
 */
export function spotTrading(clock: Pick<Clock, 'now'>, ledger: Journal, markets: Markets) {
  const desks = new Map<Pair, { book: SpotBook; watch(): void }>()
  const orders = new Map<number, SpotOrder[]>()
  let placed = 0

  /** Opens with the first order in a pair. */
  function deskOf(pair: Pair) {
    const open = desks.get(pair)
    if (open) return open
    const book = new SpotBook()
    const next = markets.watch('spot', pair, (trade) => {
      fillReached(book, 'BUY', trade)
      fillReached(book, 'SELL', trade)
      desk.watch()
    })
    const desk = {
      book,
      watch: () => next(book.best('BUY')?.limit.toNumber(), book.best('SELL')?.limit.toNumber()),
    }
    markets.joinBook('spot', pair, () => book.rows())
    desks.set(pair, desk)
    return desk
  }

  function fillReached(book: SpotBook, side: Side, trade: LatestTrade): void {
    const price = exact(trade.price)
    let offered = exact(trade.amount)
    for (const order of book.reached(side, price)) {
      if (order.placedAt >= trade.time) continue
      const left = leftAt(order, order.limit)
      const isPassed = !order.limit.equals(price)
      const amount = isPassed || left.lessThan(offered) ? left : offered
      if (!isPassed) offered = offered.minus(amount)
      if (!amount.isZero()) fill(order, [{ price: order.limit, amount }], book)
    }
  }

  /** Buys or sells what the book offers at the order's price or better ones. */
  function take(order: SpotOrder, book: SpotBook): void {
    const maker = order.side === 'BUY' ? 'SELL' : 'BUY'
    const traded: Traded[] = []
    let { filled, value } = order
    const trade = (price: Decimal, offered: Decimal) => {
      const left = leftAt({ ...order, filled, value }, price)
      const amount = left.lessThan(offered) ? left : offered
      if (amount.isZero()) return amount
      traded.push({ price, amount })
      filled = filled.plus(amount)
      value = value.plus(amount.times(price))
      return amount
    }
    const isTooDear = (price: Decimal) => order.limit !== undefined && isBetter(maker, order.limit, price)

    for (const row of markets.orders('spot', order.pair, maker)) {
      const price = exact(row.price)
      for (let own = book.best(maker); own && !isBetter(maker, price, own.limit); own = book.best(maker)) {
        const amount = isTooDear(own.limit) ? nothing : trade(own.limit, leftAt(own, own.limit))
        if (amount.isZero()) break
        fill(own, [{ price: own.limit, amount }], book)
      }
      if (isTooDear(price) || trade(price, exact(row.amount)).lessThan(row.amount)) break
    }
    if (traded.length) fill(order, traded, book)
  }

  /** Settles what an order has bought or sold, and gives back what it needn't hold any longer. */
  function fill(order: SpotOrder, traded: Traded[], book: SpotBook): void {
    const { member, pair, side, terms } = order
    const fills = traded.map((each) => withFee(order, each, clock.now()))
    const sum = (of: (each: Fill) => Decimal) => fills.reduce((all, each) => all.plus(of(each)), nothing)
    const amount = sum((each) => each.amount)
    const value = sum((each) => each.amount.times(each.price))
    const fee = sum((each) => each.fee)
    const coupon = sum((each) => each.paidByCoupon)
    order.fills.push(...fills)
    order.filled = order.filled.plus(amount)
    order.value = order.value.plus(value)

    const { coinSymbol, baseSymbol, coinScale } = terms
    const lot = value.div(amount).times(exact(10).pow(-coinScale))
    const [gives, given, gets, got] =
      side === 'BUY' ? [baseSymbol, value, coinSymbol, amount] : [coinSymbol, amount, baseSymbol, value]
    const bill = { kind: side === 'BUY' ? 'buy' : 'sell', name: pair } as const
    const charged = fee.minus(coupon)
    settle(
      [purseOf(order), outside.market, gives, given, { paid: bill }],
      [
        outside.market,
        free(member),
        gets,
        got.minus(charged),
        { received: { ...bill, fee, coupon, turnover: value, lot } },
      ],
      [outside.market, house.fees, gets, charged],
    )
    if (order.limit && order.filled.equals(order.amount)) end(order, 'COMPLETED', book)
    else {
      order.status = 'SOME'
      release(order)
      markets.publish('spot', topics.spotOrderTraded(member), {})
    }
  }

  function end(order: SpotOrder, status: SpotOrderStatus, book: SpotBook): void {
    order.status = status
    order.endedAt = clock.now()
    if (order.coupon) order.coupon.isInUse = false
    if (hasLimit(order)) book.remove(order)
    release(order)
    const topic = status === 'COMPLETED' ? topics.spotOrderCompleted : topics.spotOrderCanceled
    markets.publish('spot', topic(order.member), {})
  }

  function release(order: SpotOrder): void {
    const { coin, amount } = needs(order)
    const spare = ledger.balance(purseOf(order), coin).minus(isOpen(order) ? amount : nothing)
    settle([purseOf(order), free(order.member), coin, spare])
  }

  function settle(...movements: Movement[]): void {
    if (ledger.moveAll(...movements)) throw new Error('a spot order holds less than it gives')
  }

  return {
    /** A member's orders, the oldest first. */
    of: (member: number): readonly SpotOrder[] => orders.get(member) ?? [],

    place(wanted: NewOrder): SpotOrder | Refusal {
      const order: SpotOrder = {
        ...wanted,
        id: String(1_000_000 + ++placed),
        placedAt: clock.now(),
        status: 'TRADING',
        fills: [],
        filled: nothing,
        value: nothing,
      }
      const { coin, amount } = needs(order)
      const refusal = ledger.move(free(order.member), purseOf(order), coin, amount)
      if (refusal) return refusal
      if (order.coupon) order.coupon.isInUse = true
      const its = orders.get(order.member) ?? []
      orders.set(order.member, its)
      its.push(order)

      const { book, watch } = deskOf(order.pair)
      take(order, book)
      if (hasLimit(order)) {
        if (isOpen(order)) book.add(order)
      } else {
        const last = order.fills.at(-1)
        end(order, last && leftAt(order, last.price).isZero() ? 'COMPLETED' : 'CANCELED', book)
      }
      watch()
      return order
    },

    cancel(order: SpotOrder): void {
      const { book, watch } = deskOf(order.pair)
      end(order, 'CANCELED', book)
      watch()
    },
  }
}

const purseOf = ({ member, id }: SpotOrder) => held(member, `order ${id}`)

/** The fee is in the coin that the order brings, what a coupon has left in USDT. */
function withFee({ side, coupon }: SpotOrder, { price, amount }: Traded, time: number): Fill {
  const fee = feeOf(side, price, amount)
  const worth = side === 'BUY' ? price : exact(1)
  return { price, amount, time, fee, paidByCoupon: payWith(coupon, fee.times(worth)).div(worth) }
}
