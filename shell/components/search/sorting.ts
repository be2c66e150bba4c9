import type { FigureKey } from '../../lib/pairs'

export type SortKey = Exclude<FigureKey, 'turnover'>

export interface Sort {
  key: SortKey
  asc: boolean
}

/** A tap on a column's head: sorted one way, then the other, then not at all. Another column starts afresh. */
export function nextSort(
  sort: Sort | undefined,
  key: SortKey,
  first: 'lowest' | 'highest',
): Sort | undefined {
  const asc = first === 'lowest'
  if (sort?.key !== key) return { key, asc }
  return sort.asc === asc ? { key, asc: !asc } : undefined
}
