/*
 * Turns a page's parameters into the selected pair; `||` makes BTC/USDT replace an empty result of
 * `parsePair` too.
 */
import { parsePair } from '@common/records/pairs'
import type { routes } from '@common/routes'
import type { SelectedPair } from '../markets/search/searchSymbol'

export const selectedPairOf = ({
  symbol,
  symbolType,
  priceScale,
}: ReturnType<typeof routes.markets.pair.read>): SelectedPair => ({
  symbol: parsePair(symbol) || 'BTC/USDT',
  type: symbolType,
  priceScale,
})
