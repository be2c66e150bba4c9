import { code, native, number, oneOf, optional, web } from './way'

const pair = {
  symbol: code,
  symbolType: optional(oneOf('spot', 'contract')),
  /** Decimals of its price. */
  priceScale: optional(number),
}

export const markets = {
  home: native('/pages/home/home'),
  /** The quotes tab. */
  quotes: native('/pages/exchange/quotesNew'),
  search: native('/pages/home/search'),
  /** All about a pair, and the shorter page that rankings lead to. */
  pair: native('/pages/market/symbol', pair),
  quote: native('/pages/exchange/quotesDetailNew', pair),
  /** The same for links that name it as a screen of the web half: "quotes/BTC-USDT". */
  quoteOnWeb: web('/quotes/:symbol', { symbol: code }),
  newCoins: web('/newCoin'),
  contractTerms: web('/trade/contract/info', { symbol: code }),
}
