import { decoded } from '@common/addresses'
import { readPair } from '@common/pairs'
import type { ChosenSymbol } from '../markets/search/searchSymbol'

/** The pair that a page is opened for. */
export function chosenBy({
  symbol = '',
  symbolType,
  priceScale,
}: Readonly<Record<string, string>>): ChosenSymbol {
  return {
    symbol: readPair(decoded(symbol) ?? symbol) || 'BTC/USDT',
    type: symbolType === 'contract' ? 'contract' : 'spot',
    priceScale: priceScale && /^\d+$/.test(priceScale) ? Number(priceScale) : undefined,
  }
}
