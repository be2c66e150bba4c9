import { toRoundedPercent } from '@common/numbers/change'
import type { Pair, Ticker } from '@common/records/markets'

/** What every list of pairs asks of them. */

/** The 24-hour change in percent, as precise as it is shown. What has just begun to trade has none yet. */
export const changeOf = ({ chg = 0 }: Partial<Pick<Ticker, 'chg'>>): number => toRoundedPercent(chg)

const figures = {
  turnover: ({ turnover }: Ticker) => turnover,
  // One rate holds for all, so the price in any currency gives the same order.
  currentPrice: ({ usdRate }: Ticker) => usdRate,
  RiseAndFall: changeOf,
}

export type FigureKey = keyof typeof figures

export interface Sort<Key = FigureKey> {
  key: Key
  asc: boolean
}

/** A tap on a column's head: sorted one way, then the other, then not at all. Another column starts afresh. */
export function nextSort<Key>(
  sort: Sort<Key> | undefined,
  key: Key,
  first: 'lowest' | 'highest' = 'lowest',
): Sort<Key> | undefined {
  const asc = first === 'lowest'
  if (sort?.key !== key) return { key, asc }
  return sort.asc === asc ? { key, asc: !asc } : undefined
}

/** Sorts by the bare figures of the tickers. Pairs that are equal keep their order. */
export function byFigure(pairs: readonly Pair[], tickers: readonly Ticker[], { key, asc }: Sort): Pair[] {
  const figure = figures[key]
  const figureOf = new Map(tickers.map((ticker) => [ticker.symbol, figure(ticker)]))
  const way = asc ? 1 : -1
  return pairs
    .map((pair) => ({ pair, figure: figureOf.get(pair) ?? 0 }))
    .sort((a, b) => way * (a.figure - b.figure))
    .map(({ pair }) => pair)
}

/** The old list when nothing has changed, so that nobody draws it again. */
export const unlessSame = (old: readonly Pair[] | undefined, pairs: readonly Pair[]): readonly Pair[] =>
  old?.length === pairs.length && old.every((pair, place) => pair === pairs[place]) ? old : pairs
