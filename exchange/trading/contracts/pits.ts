import type { BookRow, LatestTrade, Pair } from '@common/records/markets'
import type { Markets, PriceWatch } from '../../markets'
import { watchMark } from './markWatch'
import type { Offer } from './fills'
import { buys, left, sleeps } from './orders'
import type { Order } from './orders'
import { pairOf } from './positions'
import type { Position } from './positions'
import { Waiting } from './waiting'
import type { Level } from './waiting'

interface Pit {
  last: { waiting: Waiting<Order>; watch: PriceWatch }
  mark: { waiting: Waiting<Order | Position>; watch: PriceWatch }
}

interface Reached {
  last: (orders: Order[], trade: LatestTrade) => void
  mark: (things: (Order | Position)[]) => void
}

/** Where orders and positions of each contract wait for its latest price, or for its mark price. */
export function openPits(
  markets: Pick<Markets, 'watch' | 'markPrice' | 'orders' | 'joinBook'>,
  reached: Reached,
) {
  const pits = new Map<Pair, Pit>()

  function open(pair: Pair): Pit {
    const last = new Waiting<Order>()
    const mark = new Waiting<Order | Position>()
    const pit: Pit = {
      last: {
        waiting: last,
        watch: markets.watch('contract', pair, (trade) => {
          reached.last(last.reached(trade.price), trade)
          pit.last.watch(last.below, last.above)
        }),
      },
      mark: {
        waiting: mark,
        watch: watchMark(markets, pair, (price) => {
          reached.mark(mark.reached(price))
          pit.mark.watch(mark.below, mark.above)
        }),
      },
    }
    pits.set(pair, pit)
    markets.joinBook('contract', pair, () => ({
      bid: { items: rowsOf(last.inTurn(false)) },
      ask: { items: rowsOf(last.inTurn(true)) },
    }))
    return pit
  }

  /** What an order meets in the book: other members first, where their price is as good as the market's. */
  function* offersFor(order: Order): Generator<Offer> {
    const pair = pairOf(order.position.holding)
    const buying = buys(order)
    const makers = offering(pitOf(pair).last.waiting.inTurn(buying))
    let maker = makers.next()
    for (const row of markets.orders('contract', pair, buying ? 'SELL' : 'BUY')) {
      const isAsGood = ({ price }: Offer) => (buying ? price <= row.price : price >= row.price)
      for (; maker.value && isAsGood(maker.value); maker = makers.next())
        if (maker.value.by?.position.holding.member !== order.position.holding.member) yield maker.value
      yield row
    }
  }

  /** Only a new border is a reason to look at the prices. */
  function put<Thing>(
    { waiting, watch }: { waiting: Waiting<Thing>; watch: PriceWatch },
    thing: Thing,
    level?: Level,
  ): void {
    const { below, above } = waiting
    if (level) waiting.add(thing, level)
    else waiting.remove(thing)
    if (waiting.below !== below || waiting.above !== above) watch(waiting.below, waiting.above)
  }

  const pitOf = (pair: Pair) => pits.get(pair) ?? open(pair)
  return {
    offersFor,
    /** Has an order wait for a trade. */
    forLast: (pair: Pair, order: Order, level: Level) => put(pitOf(pair).last, order, level),
    forMark: (pair: Pair, thing: Order | Position, level: Level) => put(pitOf(pair).mark, thing, level),
    /** Something has nothing more to wait for. */
    leave(pair: Pair, thing: Order | Position): void {
      if ('opens' in thing) put(pitOf(pair).last, thing)
      put(pitOf(pair).mark, thing)
    },
  }
}

/** Members' orders that stand in the book. A trigger order is nobody's business until it is reached. */
function* offering(orders: Iterable<Order>): Generator<Offer> {
  for (const order of orders)
    if (order.price && !sleeps(order))
      yield {
        price: order.price.toNumber(),
        amount: order.position.holding.contract.share.times(left(order)).toNumber(),
        by: order,
      }
}

/** Deeper ones are in nobody's view. */
const mostRows = 200

function rowsOf(orders: Iterable<Order>): BookRow[] {
  const rows: BookRow[] = []
  for (const { price, amount } of offering(orders)) if (rows.push({ price, amount }) === mostRows) break
  return rows
}
