import { toRoundedPercent } from '@common/numbers/change'
import type { Pair, Ticker } from '@common/records/markets'

/** The 24-hour change in percent, rounded as displayed. New pairs have none yet. */
export const changeOf = ({ chg = 0 }: Partial<Pick<Ticker, 'chg'>>): number => toRoundedPercent(chg)

const sortValues = {
  turnover: ({ turnover }: Ticker) => turnover,
  // The price in any currency gives the same order.
  currentPrice: ({ usdRate }: Ticker) => usdRate,
  RiseAndFall: changeOf,
}

export type SortValue = keyof typeof sortValues

export interface Sort<Key = SortValue> {
  key: Key
  asc: boolean
}

/** Each tap on a column header cycles through one order, the reverse, and unsorted. */
export function nextSort<Key>(
  sort: Sort<Key> | undefined,
  key: Key,
  first: 'lowest' | 'highest' = 'lowest',
): Sort<Key> | undefined {
  const asc = first === 'lowest'
  if (sort?.key !== key) return { key, asc }
  return sort.asc === asc ? { key, asc: !asc } : undefined
}

export function sortByValue(pairs: readonly Pair[], tickers: readonly Ticker[], { key, asc }: Sort): Pair[] {
  const valueOf = sortValues[key]
  const valueByPair = new Map(tickers.map((ticker) => [ticker.symbol, valueOf(ticker)]))
  const direction = asc ? 1 : -1
  return pairs
    .map((pair) => ({ pair, value: valueByPair.get(pair) ?? 0 }))
    .sort((a, b) => direction * (a.value - b.value))
    .map(({ pair }) => pair)
}

/** Returning the old list avoids a new rendering. */
export const reuseIfEqual = (old: readonly Pair[] | undefined, pairs: readonly Pair[]): readonly Pair[] =>
  old?.length === pairs.length && old.every((pair, index) => pair === pairs[index]) ? old : pairs
