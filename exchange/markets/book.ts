import { floatOperate } from '@common/numbers/arithmetic'
import type { BookRow, Side, OrderBook } from '@common/records/markets'
import { toDecimalNumber } from './decimals'
import type { Listing } from './listings'
import { noiseAt, seedOf } from './noise'
import { slots } from './tape'

const shownRows = 50
const maxRows = 1_000

interface Level {
  price: number
  lots: number
}

/** The market's orders, without those of members. */
export const bookAt = (listing: Listing, now: number): OrderBook => ({
  bid: { items: firstRows(ordersAt(listing, 'BUY', now)) },
  ask: { items: firstRows(ordersAt(listing, 'SELL', now)) },
})

function firstRows(orders: Iterable<BookRow>): BookRow[] {
  const rows: BookRow[] = []
  for (const row of orders) if (rows.push(row) === shownRows) break
  return rows
}

/** Generated lazily, because most callers need only the first rows. */
export function* ordersAt(listing: Listing, side: Side, now: number): Generator<BookRow> {
  if (now < listing.coin.opensAt) return
  for (const { price, lots } of levelsAt(listing, side, now))
    yield {
      price: toDecimalNumber(price, listing.priceScale),
      amount: toDecimalNumber(lots, listing.lotScale),
    }
}

/** The next trade is already determined, so the best price on its side must match it in price and amount. */
function* levelsAt(listing: Listing, side: Side, now: number): Generator<Level> {
  const { tape } = listing
  const last = tape.lastPrice(now)
  const slot = Math.max(tape.latestSlot(now) + 1, tape.firstSlot)
  const next = tape.trade(slot)
  const direction = side === 'SELL' ? 1 : -1
  if (next.side === side) {
    const free = direction === 1 ? Math.max(last, next.price + 1) : Math.min(last, next.price - 1)
    yield* createOrders(listing, free, direction, now)
  } else {
    yield { price: next.price, lots: lotsAhead(listing, slot) }
    yield* createOrders(listing, next.price + direction, direction, now)
  }
}

export function publicBook(listing: Listing, now: number): OrderBook {
  const { bid, ask } = bookAt(listing, now)
  const members = listing.membersOrders?.()
  if (!members) return { bid, ask }
  // A member's order at a reached price is about to be filled.
  const bids = members.bid.items.filter(({ price }) => price < (ask.items[0]?.price ?? Infinity))
  const asks = members.ask.items.filter(({ price }) => price > (bid.items[0]?.price ?? 0))
  return { bid: { items: mergeRows(bid.items, bids, -1) }, ask: { items: mergeRows(ask.items, asks, 1) } }
}

function mergeRows(rows: BookRow[], more: BookRow[], direction: 1 | -1): BookRow[] {
  if (!more.length) return rows
  const combined: BookRow[] = []
  for (const row of [...rows, ...more].sort((a, b) => direction * (a.price - b.price))) {
    const last = combined.at(-1)
    if (last?.price === row.price)
      combined[combined.length - 1] = { ...last, amount: floatOperate('add', last.amount, row.amount) ?? 0 }
    else combined.push(row)
  }
  return combined.slice(0, shownRows)
}

/** What the coming trades take at one price, until the price changes or the minute ends. */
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

/** Orders from a price upwards (1) or downwards (-1). */
function* createOrders(
  { coin, market, tape }: Listing,
  from: number,
  direction: 1 | -1,
  now: number,
): Generator<Level> {
  const { level, lots: dailyLots } = tape.profile
  const seed = seedOf(market, seedOf(coin.code, direction))
  const usual = dailyLots / slots.day
  // One order for each price step, at a random price within it.
  const step = Math.max(1, Math.round(level * 0.00003))
  let behind = 0
  for (let place = Math.floor(from / step); place >= 0 && behind < maxRows; place += direction) {
    const price = place * step + Math.floor(step * noiseAt(seed, place))
    if (price < 1 || (direction === 1 ? price < from : price > from)) continue
    const lifetime = 1_500 + 12_000 * noiseAt(seed + 1, place)
    const order = Math.floor(now / lifetime)
    const size = 0.3 + 5 * noiseAt(seed + place, order) ** 3 + behind++ * 0.06
    yield { price, lots: Math.max(1, Math.round(usual * size)) }
  }
}
