import type { Pair } from '@common/records/markets'
import type { Markets, PriceWatch } from '../../markets'
import { watchMark } from './mark-watch'
import type { Order } from './orders'
import type { Position } from './positions'
import { Waiting } from './waiting'
import type { Level } from './waiting'

interface Pit {
  last: { waiting: Waiting<Order>; watch: PriceWatch }
  mark: { waiting: Waiting<Order | Position>; watch: PriceWatch }
}

interface Reached {
  /** By a trade at this price; `amount` was traded, in the base coin. */
  last: (orders: Order[], price: number, amount: number) => void
  mark: (things: (Order | Position)[]) => void
}

/** Where orders and positions of each contract wait for its latest price, or for its mark price. */
export function openPits(markets: Pick<Markets, 'watch' | 'markPrice'>, reached: Reached) {
  const pits = new Map<Pair, Pit>()

  function open(pair: Pair): Pit {
    const last = new Waiting<Order>()
    const mark = new Waiting<Order | Position>()
    const pit: Pit = {
      last: {
        waiting: last,
        watch: markets.watch('contract', pair, ({ price, amount }) => {
          reached.last(last.reached(price), price, amount)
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
    return pit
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
