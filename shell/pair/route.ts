import type { ChosenSymbol } from '../markets/search/searchSymbol'

/** The pair that a page is opened for. */
export function chosenBy({ symbol, symbolType, priceScale }: Readonly<Record<string, string>>): ChosenSymbol {
  return {
    symbol: decoded(symbol).replace('_', '/').replace('-', '/') || 'BTC/USDT',
    type: symbolType === 'contract' ? 'contract' : 'spot',
    priceScale: priceScale && /^\d+$/.test(priceScale) ? Number(priceScale) : undefined,
  }
}

function decoded(text = ''): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
