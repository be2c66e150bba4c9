import { baseCoinOf } from '@common/records/pairs'
import type { Pair, Ticker } from '@common/records/markets'

/** Sorts by base coin. Its code is of capitals and digits, which stand in the same order in every language. */
export function byName(pairs: readonly Pair[], asc: boolean): Pair[] {
  const way = asc ? 1 : -1
  return pairs
    .map((pair) => ({ pair, coin: baseCoinOf(pair) }))
    .sort((a, b) => (a.coin === b.coin ? 0 : a.coin < b.coin ? -way : way))
    .map(({ pair }) => pair)
}

/** The user's own order; pairs that it doesn't name follow in the order of the market. */
export function byFavourites(pairs: readonly Pair[], order: readonly Pair[]): readonly Pair[] {
  if (!order.length) return pairs
  const places = new Map(order.map((pair, place) => [pair, place]))
  const placeOf = (pair: Pair) => places.get(pair) ?? order.length
  return pairs.toSorted((a, b) => placeOf(a) - placeOf(b))
}

export const toTop = (order: readonly Pair[], pair: Pair): Pair[] => [
  pair,
  ...order.filter((each) => each !== pair),
]

/** The pairs of one zone. */
export const ofZone = (tickers: readonly Ticker[], zone: string): Pair[] =>
  tickers
    .filter(({ label }) => typeof label === 'string' && label.split(',').includes(zone))
    .map(({ symbol }) => symbol)
