import { code, native, number, oneOf, optional, web } from './route'

const pair = {
  symbol: code,
  symbolType: optional(oneOf('spot', 'contract')),
  priceScale: optional(number),
}

export const markets = {
  home: native('/pages/home/home'),
  quotes: native('/pages/exchange/quotesNew'),
  search: native('/pages/home/search'),
  pair: native('/pages/market/symbol', pair),
  /** A shorter page, opened from rankings. */
  quote: native('/pages/exchange/quotesDetailNew', pair),
  /** For links to a web page: "quotes/BTC-USDT". */
  quoteOnWeb: web('/quotes/:symbol', { symbol: code }),
  newCoins: web('/newCoin'),
  contractTerms: web('/trade/contract/info', { symbol: code }),
}
