/*
 * Tests spot trading through the same endpoints that members use, on an exchange with test money
 * and a clock that the test moves. The cases follow an order through its ways to end: filled at
 * once from the book, filled by later trades, matched with another member, or cancelled. They
 * compare the order's record with the balances, given as a pair of free and held amounts, and
 * where it matters with bills, socket messages and the coupon.
 */
import { markets as endpoints, topics } from '@common/backend/markets'
import { orders } from '@common/backend/orders'
import { Decimal } from 'decimal.js'
import { expect, test } from 'vitest'
import { toDecimal } from '../money/amounts'
import { couponFor } from '../money/coupons'
import { serveSpot } from './spot'
import { moneyForTests } from '../money/testing'

const [anna, ben] = [7, 8]
const symbol = 'BTC/USDT'

function spotForTests() {
  const exchange = moneyForTests()
  serveSpot(exchange.context, exchange.ledger, exchange.markets, exchange.coupons)
  // Places an order and returns a function that reads its record anew with each call, so a test
  // can follow its progress. Without a price it is a market order.
  const order = (member: number, direction: string, amount: number, price?: number, more = {}) => {
    const type = price ? 'LIMIT_PRICE' : 'MARKET_PRICE'
    exchange.ask(
      orders.add,
      { symbol, direction, type, price: String(price ?? 0), amount: String(amount), ...more },
      member,
    )
    const open = exchange.ask(orders.personalCurrent, {}, member).content
    const ended = exchange.ask(orders.personalHistory, {}, member).content
    // The new order is the one with the highest id. Both lists are searched, because a market
    // order may have ended before this line.
    const id = [...open, ...ended].sort((a, b) => Number(b.orderId) - Number(a.orderId))[0]?.orderId ?? ''
    return () => exchange.ask(orders.detail, { id }, member)
  }
  const last = () => exchange.markets.lastPrice('spot', symbol) ?? 0
  return { ...exchange, order, last }
}

test("fills a market buy at the book's prices, and returns what buys no whole step", () => {
  const { give, owns, order, markets, ledger } = spotForTests()
  give(anna, 'USDT', 100_000)
  // Read before the order is placed, to know the offers that it should take from the best one on.
  const offers = markets.book('spot', symbol)?.ask.items ?? []
  const { detail, tradedAmount, avgPrice, fee, status } = order(anna, 'BUY', 90_000)()

  expect(status).toBe('COMPLETED')
  expect(detail.map(({ price }) => price)).toEqual(offers.slice(0, detail.length).map(({ price }) => price))
  const paid = detail.reduce(
    (sum, { price, amount }) => sum.plus(toDecimal(price).times(amount)),
    toDecimal(0),
  )
  expect(90_000 - paid.toNumber()).toBeLessThan(1)
  // Compared to two decimals only, since an average price multiplied back needn't give the exact
  // sum.
  expect(toDecimal(avgPrice).times(tradedAmount).toDecimalPlaces(2, Decimal.ROUND_DOWN).toFixed()).toBe(
    paid.toDecimalPlaces(2, Decimal.ROUND_DOWN).toFixed(),
  )
  // The fee of a buy is a thousandth of the coins bought and is taken in that coin.
  expect(toDecimal(fee).toNumber()).toBeCloseTo(Number(tradedAmount) / 1000, 7)
  expect(owns(anna, 'USDT')).toEqual([toDecimal(100_000).minus(paid).toFixed(), '0'])
  expect(owns(anna, 'BTC')).toEqual([toDecimal(tradedAmount).minus(fee).toFixed(), '0'])
  expect(ledger.bills(anna).map(({ kind, coin, amount }) => [kind, coin, amount.toFixed()])).toEqual([
    ['deposit', 'USDT', '100000'],
    ['buy', 'USDT', paid.negated().toFixed()],
    ['buy', 'BTC', owns(anna, 'BTC')[0]],
  ])
})

test('fills a limit order by trades at its price, and completely once the price has passed it', () => {
  const { give, owns, order, last, clock, markets, connect } = spotForTests()
  give(anna, 'USDT', 9_000_000)
  // Below the last price, so that the order waits instead of being filled at once.
  const price = Math.floor(last() - 60)
  const socket = connect('/market/market-ws/1/aaaaaaaa/websocket')
  socket.say(
    'CONNECT\n\n\0',
    `SUBSCRIBE\nid:1\ndestination:${topics.spotOrderTraded(anna)}\n\n\0`,
    `SUBSCRIBE\nid:2\ndestination:${topics.spotOrderCompleted(anna)}\n\n\0`,
  )
  const record = order(anna, 'BUY', 10, price)
  expect(record()).toMatchObject({ status: 'TRADING', tradedAmount: 0, avgPrice: 0 })
  expect(owns(anna, 'USDT')).toEqual([String(9_000_000 - 10 * price), String(10 * price)])

  const traded: number[] = []
  // The listener starts after the order is placed, so it collects just the trades that could fill
  // it. While there are none, Math.min gives Infinity and the expected status is TRADING.
  markets.onTrade('spot', symbol, (trade) => traded.push(trade.price))
  let messages = 0
  while (record().status !== 'COMPLETED') {
    clock.advance(500)
    messages += socket.bodies().length
    const { tradedAmount, status } = record()
    const lowest = Math.min(...traded)
    // A trade above the limit leaves the order alone, one exactly at it fills a part, and one
    // below it completes the order.
    expect(status).toBe(lowest > price ? 'TRADING' : lowest < price ? 'COMPLETED' : 'SOME')
    // What is still held is the unfilled quantity at the limit price. Once the order is complete,
    // nothing may stay held.
    expect(owns(anna, 'USDT')[1]).toBe(
      toDecimal(10)
        .minus(tradedAmount)
        .times(status === 'COMPLETED' ? 0 : price)
        .toFixed(),
    )
  }
  // Each fill sends one message, whether it is a partial one or the last.
  expect(messages).toBe(record().detail.length)
  expect(owns(anna, 'BTC')).toEqual(['9.99', '0'])
  expect(owns(anna, 'USDT')).toEqual([String(9_000_000 - 10 * price), '0'])
})

test('shows members’ orders in the book, and matches members with each other first', () => {
  const { give, owns, order, markets, ask } = spotForTests()
  give(anna, 'BTC', 2)
  give(ben, 'USDT', 500_000)
  const { bid, ask: asks } = markets.book('spot', symbol) ?? { bid: { items: [] }, ask: { items: [] } }
  const best = asks.items[0]?.price ?? 0
  expect(best - (bid.items[0]?.price ?? 0)).toBeGreaterThan(0)
  // One cent under the best offer puts Anna's order first in the book.
  const price = best - 0.01
  const offer = order(anna, 'SELL', 1, Number(price.toFixed(2)))
  expect(ask(endpoints.spotPlateMini, { symbol }).ask.items[0]).toEqual({
    price: Number(price.toFixed(2)),
    amount: 1,
  })

  // Ben would pay the old best price, but Anna's cheaper offer comes first. He gets 0.4 less a
  // thousandth, which is 0.3996, and 0.6 of hers stay held.
  order(ben, 'BUY', 0.4, best)
  expect(offer()).toMatchObject({ status: 'SOME', tradedAmount: 0.4 })
  expect(owns(ben, 'BTC')).toEqual(['0.3996', '0'])
  expect(owns(anna, 'BTC')).toEqual(['1', '0.6'])
})

test('returns coins and coupon of a cancelled order, once', () => {
  const { give, owns, order, last, ask, refusal, coupons } = spotForTests()
  give(anna, 'USDT', 2_000)
  const coupon = coupons.grant(anna, couponFor.spotFees, 7, '0.05')
  // A tenth below the last price, so the order is still open when it is cancelled.
  const record = order(anna, 'BUY', 0.01, Math.floor(last() * 0.9), { couponNo: coupon.no })
  const { orderId } = record()
  expect(coupon.isInUse).toBe(true)
  expect(refusal(orders.cancel, { orderId }, ben)).toBe('There is no such order.')
  ask(orders.cancel, { orderId }, anna)
  // The second attempt is refused, so the coins can't be returned twice.
  expect(refusal(orders.cancel, { orderId }, anna)).toBe('This order has already been filled or cancelled.')
  expect(owns(anna, 'USDT')).toEqual(['2000', '0'])
  expect([record().status, coupon.isInUse]).toEqual(['CANCELED', false])

  // 100 USDT cost a fee of 0.1 USDT, half of which the coupon pays.
  const {
    fee,
    deductionFee = 0,
    tradedAmount,
  } = order(anna, 'BUY', 100, undefined, { couponNo: coupon.no })()
  expect(Number(deductionFee) / Number(fee)).toBeCloseTo(0.5, 1)
  // The coupon gives back its part of the fee in the coin bought, so only the rest is missing from
  // the balance.
  expect(owns(anna, 'BTC')[0]).toBe(
    toDecimal(tradedAmount).minus(fee).plus(deductionFee).toDecimalPlaces(18).toFixed(),
  )
  expect(coupon.remaining.isZero()).toBe(true)
})
