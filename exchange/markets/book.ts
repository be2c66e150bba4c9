import { floatOperate } from '@common/numbers/arithmetic'
import type { BookRow, Side, TradePlate } from '@common/records/markets'
import { decimal } from './decimals'
import type { Listing } from './listings'
import { noiseAt, seedOf } from './noise'
import { slots } from './tape'

/** So many orders a side are shown. */
const shown = 50
/** And so many there are. */
const deepest = 1_000

interface Level {
  price: number
  lots: number
}

/** The orders that wait at this moment, but for those of members. */
export const bookAt = (listing: Listing, now: number): TradePlate => ({
  bid: { items: firstOf(ordersAt(listing, 'BUY', now)) },
  ask: { items: firstOf(ordersAt(listing, 'SELL', now)) },
})

function firstOf(orders: Iterable<BookRow>): BookRow[] {
  const rows: BookRow[] = []
  for (const row of orders) if (rows.push(row) === shown) break
  return rows
}

/** However deep a side is looked into: one who looks at the first rows only pays for no more. */
export function* ordersAt(listing: Listing, side: Side, now: number): Generator<BookRow> {
  if (now < listing.coin.opens) return
  for (const { price, lots } of levelsAt(listing, side, now))
    yield { price: decimal(price, listing.priceScale), amount: decimal(lots, listing.lotScale) }
}

/**
 * The next trade is known, so the best price on its side is the one it will be made at, with exactly as much as it and
 * its followers will take. Behind it wait orders at prices of their own, which stay where they are while the market
 * moves past them.
 */
function* levelsAt(listing: Listing, side: Side, now: number): Generator<Level> {
  const { tape } = listing
  const last = tape.lastPrice(now)
  const slot = Math.max(tape.latestSlot(now) + 1, tape.firstSlot)
  const next = tape.trade(slot)
  const way = side === 'SELL' ? 1 : -1
  if (next.side === side) {
    const free = way === 1 ? Math.max(last, next.price + 1) : Math.min(last, next.price - 1)
    yield* waiting(listing, free, way, now)
  } else {
    yield { price: next.price, lots: lotsAhead(listing, slot) }
    yield* waiting(listing, next.price + way, way, now)
  }
}

/** The same with the orders of members among them: what everybody sees. */
export function shownBook(listing: Listing, now: number): TradePlate {
  const { bid, ask } = bookAt(listing, now)
  const own = listing.membersOrders?.()
  if (!own) return { bid, ask }
  // An order that has been reached is just being filled.
  const bids = own.bid.items.filter(({ price }) => price < (ask.items[0]?.price ?? Infinity))
  const asks = own.ask.items.filter(({ price }) => price > (bid.items[0]?.price ?? 0))
  return { bid: { items: merged(bid.items, bids, -1) }, ask: { items: merged(ask.items, asks, 1) } }
}

/** Amounts at one price are one row. */
function merged(rows: BookRow[], more: BookRow[], way: 1 | -1): BookRow[] {
  if (!more.length) return rows
  const all: BookRow[] = []
  for (const row of [...rows, ...more].sort((a, b) => way * (a.price - b.price))) {
    const last = all.at(-1)
    if (last?.price === row.price)
      all[all.length - 1] = { ...last, amount: floatOperate('add', last.amount, row.amount) ?? 0 }
    else all.push(row)
  }
  return all.slice(0, shown)
}

/** What the coming trades take at one price before the price moves or the minute ends. */
function lotsAhead({ tape }: Listing, slot: number): number {
  const first = tape.trade(slot)
  const end = slot - (slot % slots.minute) + slots.minute
  let { lots } = first
  for (let following = slot + 1; following < end; following++) {
    const trade = tape.trade(following)
    if (trade.price !== first.price || trade.side !== first.side) break
    lots += trade.lots
  }
  return lots
}

/** Orders from a price on, upwards (1) or downwards (-1). */
function* waiting({ coin, market, tape }: Listing, from: number, way: 1 | -1, now: number): Generator<Level> {
  const { level, lots: dailyLots } = tape.character
  const seed = seedOf(market, seedOf(coin.code, way))
  const usual = dailyLots / slots.day
  // One order waits in each step of the price, wherever in it.
  const step = Math.max(1, Math.round(level * 0.00003))
  let behind = 0
  for (let place = Math.floor(from / step); place >= 0 && behind < deepest; place += way) {
    const price = place * step + Math.floor(step * noiseAt(seed, place))
    if (price < 1 || (way === 1 ? price < from : price > from)) continue
    const lifetime = 1_500 + 12_000 * noiseAt(seed + 1, place)
    const order = Math.floor(now / lifetime)
    const size = 0.3 + 5 * noiseAt(seed + place, order) ** 3 + behind++ * 0.06
    yield { price, lots: Math.max(1, Math.round(usual * size)) }
  }
}
