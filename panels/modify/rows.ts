export type EditType = 'spot' | 'contract' | 'defi'

/** A pair of the exchange, or one of a chain. */
export interface Row {
  coinCode?: string
  tokenFavAddress?: string
  /** The base coin; for a DeFi pair both coins, joined by "/". */
  symbol: string
  unit?: string
  network?: string
  icon?: string
}

export const keyOf = ({ coinCode, tokenFavAddress }: Row, type: EditType): string =>
  (type === 'defi' ? tokenFavAddress : coinCode) ?? ''

export function inSavedOrder(rows: readonly Row[], savedKeys: readonly string[], type: EditType): Row[] {
  const indexes = new Map(savedKeys.map((key, index) => [key, index]))
  const indexOf = (row: Row) => indexes.get(keyOf(row, type)) ?? savedKeys.length
  return rows.toSorted((a, b) => indexOf(a) - indexOf(b))
}

const networks: Record<string, string> = { ETH: 'Ethereum', BSC: 'BSC' }
export const networkName = (code = ''): string => networks[code.toUpperCase()] ?? ''
