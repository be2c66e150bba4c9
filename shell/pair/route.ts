import { readPair } from '@common/records/pairs'
import type { ways } from '@common/ways'
import type { ChosenSymbol } from '../markets/search/searchSymbol'

/** The pair that a page is opened for. */
export const chosenBy = ({
  symbol,
  symbolType,
  priceScale,
}: ReturnType<typeof ways.markets.pair.read>): ChosenSymbol => ({
  symbol: readPair(symbol) || 'BTC/USDT',
  type: symbolType,
  priceScale,
})
