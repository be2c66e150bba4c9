/*
 * Keeps, per contract pair, one queue of orders waiting for a last price and one of orders and
 * positions waiting for a mark price. Waiting or removing goes through `updateLevel`, which
 * changes a queue and, if its nearest levels moved, the range of the price watch. When the watch
 * reports a price, the listener gets the items it reaches, and the watch is set again from what
 * then waits. The last-price queues also serve as the members' side of the order book, both for
 * matching and for display.
 */
import type { BookRow, LatestTrade, Pair } from '@common/records/markets'
import type { Markets, PriceWatch } from '../../markets'
import type { Offer } from './fills'
import { isBuy, isInactive, isOrder, remaining } from './orders'
import type { Order } from './orders'
import { pairOf } from './positions'
import type { Position } from './positions'
import { PriceQueue } from './priceQueue'
import type { PriceLevel } from './priceQueue'

/** The maximum distance of the mark price from the spot price. */
const maxMarkGap = 0.0012

interface PairTriggers {
  last: { waiting: PriceQueue<Order>; watch: PriceWatch }
  mark: { waiting: PriceQueue<Order | Position>; watch: PriceWatch }
}

/**
 * Reached items stay in their queue, so a listener has to remove or move them, or the next price
 * in reach reports them again.
 */
interface Listeners {
  onLastPrice: (orders: Order[], trade: LatestTrade) => void
  onMarkPrice: (items: (Order | Position)[]) => void
}

export function createPriceTriggers(
  markets: Pick<Markets, 'watch' | 'markPrice' | 'orders' | 'joinBook'>,
  listeners: Listeners,
) {
  const triggers = new Map<Pair, PairTriggers>()

  // The callbacks use `pairTriggers`, so they may run only after it has been assigned.
  function open(pair: Pair): PairTriggers {
    const last = new PriceQueue<Order>()
    const mark = new PriceQueue<Order | Position>()
    const pairTriggers: PairTriggers = {
      last: {
        waiting: last,
        watch: markets.watch('contract', pair, (trade) => {
          listeners.onLastPrice(last.itemsReachedBy(trade.price), trade)
          // Read after the listener, which may have changed the queue. The watch needs this call
          // even if the levels are the same, as it pauses after each report.
          pairTriggers.last.watch(last.below, last.above)
        }),
      },
      mark: {
        waiting: mark,
        watch: watchMark(markets, pair, (price) => {
          listeners.onMarkPrice(mark.itemsReachedBy(price))
          pairTriggers.mark.watch(mark.below, mark.above)
        }),
      },
    }
    triggers.set(pair, pairTriggers)
    markets.joinBook('contract', pair, () => ({
      bid: { items: toBookRows(last.byDistance(false)) },
      ask: { items: toBookRows(last.byDistance(true)) },
    }))
    return pairTriggers
  }

  /** At equal prices, members come before the market. */
  function* offersFor(order: Order): Generator<Offer> {
    const pair = pairOf(order.position.positionPair)
    const isBuying = isBuy(order)
    // Read lazily from the live queue, nearest price first. As the queue is walked from its end,
    // the offer just yielded can be removed without skipping the next.
    const makers = toOffers(triggersOf(pair).last.waiting.byDistance(isBuying))
    let maker = makers.next()
    for (const row of markets.orders('contract', pair, isBuying ? 'SELL' : 'BUY')) {
      // For a buyer and a market row at 100, members' offers at 99.5 and 100 come first, while one
      // at 100.2 waits for a later row. The member's own offers are passed over.
      const isAsGood = ({ price }: Offer) => (isBuying ? price <= row.price : price >= row.price)
      for (; maker.value && isAsGood(maker.value); maker = makers.next())
        if (maker.value.order?.position.positionPair.member !== order.position.positionPair.member)
          yield maker.value
      yield row
    }
  }

  function updateLevel<Thing>(
    { waiting, watch }: { waiting: PriceQueue<Thing>; watch: PriceWatch },
    item: Thing,
    level?: PriceLevel,
  ): void {
    const { below, above } = waiting
    if (level) waiting.add(item, level)
    else waiting.remove(item)
    // With falls waiting at 95 and 98, adding 90 changes nothing for the watch, but adding 99
    // does.
    if (waiting.below !== below || waiting.above !== above) watch(waiting.below, waiting.above)
  }

  const triggersOf = (pair: Pair) => triggers.get(pair) ?? open(pair)
  return {
    offersFor,
    waitForLast: (pair: Pair, order: Order, level: PriceLevel) =>
      updateLevel(triggersOf(pair).last, order, level),
    waitForMark: (pair: Pair, item: Order | Position, level: PriceLevel) =>
      updateLevel(triggersOf(pair).mark, item, level),
    // An order can wait in both queues, a position only for the mark price. Removing an item that
    // isn't queued does nothing.
    remove(pair: Pair, item: Order | Position): void {
      if (isOrder(item)) updateLevel(triggersOf(pair).last, item)
      updateLevel(triggersOf(pair).mark, item)
    },
  }
}

function* toOffers(orders: Iterable<Order>): Generator<Offer, undefined> {
  for (const order of orders)
    if (order.price && !isInactive(order))
      yield {
        price: order.price.toNumber(),
        amount: order.position.positionPair.contract.size.times(remaining(order)).toNumber(),
        order,
      }
}

/** Deeper rows are never shown. */
const maxRows = 200

/**
 * Each order gets its own row, even at equal prices. `push` returns the new length, which ends the
 * loop at the limit.
 */
function toBookRows(orders: Iterable<Order>): BookRow[] {
  const rows: BookRow[] = []
  for (const { price, amount } of toOffers(orders)) if (rows.push({ price, amount }) === maxRows) break
  return rows
}

/** Like `markets.watch`, for the mark price: reports one price, then pauses until called again. */
function watchMark(
  markets: Pick<Markets, 'watch' | 'markPrice'>,
  pair: Pair,
  reached: (price: number) => void,
): PriceWatch {
  let levels: [low: number, high: number] = [-Infinity, Infinity]
  const watchTrades = markets.watch('spot', pair, () => {
    const price = markets.markPrice(pair) ?? 0
    if (price <= levels[0] || price >= levels[1]) reached(price)
    else watchSpot()
  })
  // The spot range is narrower than the wanted mark range, because the mark price can be that far
  // from spot: levels 100 and 110 watch spot at 100.12 and 109.868. If the mark price isn't there
  // yet, the spot watch is simply set again. Infinite levels stay infinite.
  const watchSpot = () => watchTrades(levels[0] * (1 + maxMarkGap), levels[1] * (1 - maxMarkGap))
  return (low = -Infinity, high = Infinity) => {
    levels = [low, high]
    watchSpot()
  }
}
