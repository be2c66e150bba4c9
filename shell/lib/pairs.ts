import type { Pair, Thumb } from '@common/records/markets'

/** What every list of pairs asks of them. */

export const coinOf = (pair: Pair): string => pair.split('/', 1)[0] ?? pair

/** The 24-hour change in percent, as precise as it is shown. */
export const changeOf = ({ chg }: Thumb): number => Math.round(chg * 10_000) / 100

const figures = {
  turnover: ({ turnover }: Thumb) => turnover,
  // One rate holds for all, so the price in any currency gives the same order.
  currentPrice: ({ usdRate }: Thumb) => usdRate,
  RiseAndFall: changeOf,
}

export type FigureKey = keyof typeof figures

/** Sorts by the bare figures of the tickers. Pairs that are equal keep their order. */
export function byFigure(
  pairs: readonly Pair[],
  tickers: readonly Thumb[],
  { key, asc }: { key: FigureKey; asc: boolean },
): Pair[] {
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
