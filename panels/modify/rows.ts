export type EditType = 'spot' | 'contract' | 'defi'

/** A pair of the exchange, or one of a chain. */
export interface Row {
  coinCode?: string
  tokenFavAddress?: string
  /** The base coin; on a chain both coins, joined by "/". */
  symbol: string
  unit?: string
  network?: string
  icon?: string
}

export const keyOf = ({ coinCode, tokenFavAddress }: Row, type: EditType): string =>
  (type === 'defi' ? tokenFavAddress : coinCode) ?? ''

/** In the order that the favourites had; those that it doesn't name keep theirs at the end. */
export function inOldOrder(rows: readonly Row[], old: readonly string[], type: EditType): Row[] {
  const places = new Map(old.map((key, place) => [key, place]))
  const placeOf = (row: Row) => places.get(keyOf(row, type)) ?? old.length
  return rows.toSorted((a, b) => placeOf(a) - placeOf(b))
}

const networks: Record<string, string> = { ETH: 'Ethereum', BSC: 'BSC' }
export const networkName = (code = ''): string => networks[code.toUpperCase()] ?? ''
