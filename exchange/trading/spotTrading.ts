import { topics } from '@common/backend/markets'
import type { LatestTrade, Pair, Side } from '@common/records/markets'
import type { SpotOrderStatus } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../core/clock'
import type { Refusal } from '../core/context'
import type { Markets } from '../markets'
import { toDecimal, zero } from '../money/amounts'
import { payWith } from '../money/coupons'
import type { Ledger, Movement } from '../money/journal'
import { free, held, house, outside } from '../money/ledgerAccounts'
import { hasLimit, isBetter, SpotBook } from './spotBook'
import { feeOf, isOpen, remainingAt, requiredFunds } from './spotOrder'
import type { Fill, SpotOrder } from './spotOrder'

type NewOrder = Pick<SpotOrder, 'member' | 'pair' | 'terms' | 'side' | 'limit' | 'amount' | 'coupon'>
type TradedAmount = Pick<Fill, 'price' | 'amount'>

export type SpotTrading = ReturnType<typeof createSpotTrading>

/**
 * An order first takes what the book offers at its price. The rest waits, is filled by trades at its price,
 * and completely when the price passes it.
 */
export function createSpotTrading(clock: Pick<Clock, 'now'>, ledger: Ledger, markets: Markets) {
  const openMarkets = new Map<Pair, { book: SpotBook; watch(): void }>()
  const orders = new Map<number, SpotOrder[]>()
  let orderCount = 0

  function marketOf(pair: Pair) {
    const open = openMarkets.get(pair)
    if (open) return open
    const book = new SpotBook()
    const watchPrices = markets.watch('spot', pair, (trade) => {
      fillReached(book, 'BUY', trade)
      fillReached(book, 'SELL', trade)
      market.watch()
    })
    const market = {
      book,
      watch: () => watchPrices(book.best('BUY')?.limit.toNumber(), book.best('SELL')?.limit.toNumber()),
    }
    markets.joinBook('spot', pair, () => book.toOrderBook())
    openMarkets.set(pair, market)
    return market
  }

  function fillReached(book: SpotBook, side: Side, trade: LatestTrade): void {
    const price = toDecimal(trade.price)
    let offered = toDecimal(trade.amount)
    for (const order of book.ordersReachedBy(side, price)) {
      if (order.placedAt >= trade.time) continue
      const remaining = remainingAt(order, order.limit)
      const isPassed = !order.limit.equals(price)
      const amount = isPassed || remaining.lessThan(offered) ? remaining : offered
      if (!isPassed) offered = offered.minus(amount)
      if (!amount.isZero()) fill(order, [{ price: order.limit, amount }], book)
    }
  }

  function takeOffers(order: SpotOrder, book: SpotBook): void {
    const maker = order.side === 'BUY' ? 'SELL' : 'BUY'
    const traded: TradedAmount[] = []
    let { filled, value } = order
    const trade = (price: Decimal, offered: Decimal) => {
      const remaining = remainingAt({ ...order, filled, value }, price)
      const amount = remaining.lessThan(offered) ? remaining : offered
      if (amount.isZero()) return amount
      traded.push({ price, amount })
      filled = filled.plus(amount)
      value = value.plus(amount.times(price))
      return amount
    }
    const isBeyondLimit = (price: Decimal) => order.limit !== undefined && isBetter(maker, order.limit, price)

    for (const row of markets.orders('spot', order.pair, maker)) {
      const price = toDecimal(row.price)
      for (
        let offer = book.best(maker);
        offer && !isBetter(maker, price, offer.limit);
        offer = book.best(maker)
      ) {
        const amount = isBeyondLimit(offer.limit) ? zero : trade(offer.limit, remainingAt(offer, offer.limit))
        if (amount.isZero()) break
        fill(offer, [{ price: offer.limit, amount }], book)
      }
      if (isBeyondLimit(price) || trade(price, toDecimal(row.amount)).lessThan(row.amount)) break
    }
    if (traded.length) fill(order, traded, book)
  }

  function fill(order: SpotOrder, traded: TradedAmount[], book: SpotBook): void {
    const { member, pair, side, terms } = order
    const fills = traded.map((trade) => createFill(order, trade, clock.now()))
    const sum = (amountOf: (fill: Fill) => Decimal) =>
      fills.reduce((total, fill) => total.plus(amountOf(fill)), zero)
    const amount = sum((fill) => fill.amount)
    const value = sum((fill) => fill.amount.times(fill.price))
    const fee = sum((fill) => fill.fee)
    const paidByCoupon = sum((fill) => fill.paidByCoupon)
    order.fills.push(...fills)
    order.filled = order.filled.plus(amount)
    order.value = order.value.plus(value)

    const { coinSymbol, baseSymbol, coinScale } = terms
    const lot = value.div(amount).times(toDecimal(10).pow(-coinScale))
    const [paidCoin, paidAmount, receivedCoin, receivedAmount] =
      side === 'BUY' ? [baseSymbol, value, coinSymbol, amount] : [coinSymbol, amount, baseSymbol, value]
    const bill = { kind: side === 'BUY' ? 'buy' : 'sell', name: pair } as const
    const charged = fee.minus(paidByCoupon)
    settle(
      [heldAccount(order), outside.market, paidCoin, paidAmount, { paid: bill }],
      [
        outside.market,
        free(member),
        receivedCoin,
        receivedAmount.minus(charged),
        { received: { ...bill, fee, coupon: paidByCoupon, turnover: value, lot } },
      ],
      [outside.market, house.fees, receivedCoin, charged],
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
    const { coin, amount } = requiredFunds(order)
    const surplus = ledger.balance(heldAccount(order), coin).minus(isOpen(order) ? amount : zero)
    settle([heldAccount(order), free(order.member), coin, surplus])
  }

  function settle(...movements: Movement[]): void {
    if (ledger.moveAll(...movements)) throw new Error('a spot order holds less than it must pay')
  }

  return {
    of: (member: number): readonly SpotOrder[] => orders.get(member) ?? [],

    place(newOrder: NewOrder): SpotOrder | Refusal {
      const order: SpotOrder = {
        ...newOrder,
        id: String(1_000_000 + ++orderCount),
        placedAt: clock.now(),
        status: 'TRADING',
        fills: [],
        filled: zero,
        value: zero,
      }
      const { coin, amount } = requiredFunds(order)
      const refusal = ledger.move(free(order.member), heldAccount(order), coin, amount)
      if (refusal) return refusal
      if (order.coupon) order.coupon.isInUse = true
      const offers = orders.get(order.member) ?? []
      orders.set(order.member, offers)
      offers.push(order)

      const { book, watch } = marketOf(order.pair)
      takeOffers(order, book)
      if (hasLimit(order)) {
        if (isOpen(order)) book.add(order)
      } else {
        const last = order.fills.at(-1)
        end(order, last && remainingAt(order, last.price).isZero() ? 'COMPLETED' : 'CANCELED', book)
      }
      watch()
      return order
    },

    cancel(order: SpotOrder): void {
      const { book, watch } = marketOf(order.pair)
      end(order, 'CANCELED', book)
      watch()
    },
  }
}

const heldAccount = ({ member, id }: SpotOrder) => held(member, `order ${id}`)

/** The fee is in the received coin, the coupon's value in USDT. */
function createFill({ side, coupon }: SpotOrder, { price, amount }: TradedAmount, time: number): Fill {
  const fee = feeOf(side, price, amount)
  const worth = side === 'BUY' ? price : toDecimal(1)
  return { price, amount, time, fee, paidByCoupon: payWith(coupon, fee.times(worth)).div(worth) }
}
