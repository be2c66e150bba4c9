/*
 * Puts pairs in order by name or by the user's favourites, and picks those of a zone. The given
 * lists are never changed.
 */
import { baseCoinOf } from '@common/records/pairs'
import type { Pair, Ticker } from '@common/records/markets'

/** Codes are ASCII, so the order is the same in every language. */
export function sortByName(pairs: readonly Pair[], asc: boolean): Pair[] {
  const direction = asc ? 1 : -1
  return pairs
    .map((pair) => ({ pair, coin: baseCoinOf(pair) }))
    .sort((a, b) => (a.coin === b.coin ? 0 : a.coin < b.coin ? -direction : direction))
    .map(({ pair }) => pair)
}

/** Pairs without a place follow in their market order. */
export function sortByFavourites(pairs: readonly Pair[], order: readonly Pair[]): readonly Pair[] {
  if (!order.length) return pairs
  const indexes = new Map(order.map((pair, index) => [pair, index]))
  // With three favourites, every other pair gets index 3. The sort is stable, so these stay in the
  // order in which they came.
  const indexOf = (pair: Pair) => indexes.get(pair) ?? order.length
  return pairs.toSorted((a, b) => indexOf(a) - indexOf(b))
}

/**
 * Also adds a pair that was not in the order before.
 */
export const moveFirst = (order: readonly Pair[], pair: Pair): Pair[] => [
  pair,
  ...order.filter((other) => other !== pair),
]

/**
 * Whole names are compared after the split, so a zone does not match a longer name that contains
 * it.
 */
export const pairsOfZone = (tickers: readonly Ticker[], zone: string): Pair[] =>
  tickers
    .filter(({ label }) => typeof label === 'string' && label.split(',').includes(zone))
    .map(({ symbol }) => symbol)
