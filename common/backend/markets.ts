/*
 * Describes the requests for market data, and builds the topic names and the socket address for
 * live updates. The spot and the contract market have parallel endpoints, and two small helpers
 * make those that differ only in their path, so both markets are parsed alike. For live data, a
 * `Market` is turned into its path segment by `marketSegment`, and `topics` puts that into a name.
 * `transportAddress` is called anew for each connection, because its result is random.
 */
import {
  type CandleRow,
  type CoinInformation,
  type ContractSpecification,
  type ContractSymbol,
  type CurrencyRate,
  type LatestTrade,
  type Market,
  type NewCoinItem,
  type Pair,
  type QuotesLabel,
  type RankItem,
  type RankType,
  readOrderBook,
  readSpotSymbol,
  type SpotSymbol,
  type Ticker,
  type OrderBook,
} from '../records/markets'
import { listParser, listsParser } from '../records/lists'
import { queryForm, bareGet, form, get } from './endpoint'

interface PageQuery {
  pageNo?: number
  pageSize?: number
}
/**
 * One request for page 1 stands for the whole list, which holds as long as a market has at most
 * 1000 pairs.
 */
const allRows = { pageNo: 1, pageSize: 1000 }
interface CandleRange {
  symbol: Pair
  resolution: string
  from: number
  to: number
}

/**
 * Callers may leave out the paging and get `allRows`.
 */
const tickers = (path: string) =>
  bareGet<PageQuery, Ticker[]>(path, { defaults: allRows, parse: listParser('symbol') })
/**
 * Both markets' books go through `readOrderBook`, so callers handle one shape whichever path they
 * ask.
 */
export const book = (path: string) => bareGet<{ symbol: Pair }, OrderBook>(path, { parse: readOrderBook })

/** Only the favourites need a session. */
export const markets = {
  spotMarket: tickers('/market/symbol-thumb-trend'),
  contractMarket: tickers('/swap/symbol-thumb'),
  spotSymbolInfo: bareGet<{ symbol: Pair }, SpotSymbol>('/market/symbol-info', { parse: readSpotSymbol }),
  contractSymbolInfo: bareGet<{ symbol: Pair }, ContractSymbol>('/swap/symbol-info'),
  spotPlateMini: book('/market/exchange-plate-mini'),
  contractPlateMini: book('/swap/exchange-plate-mini'),
  spotTrades: bareGet<{ symbol: Pair; size?: number }, LatestTrade[]>('/market/latest-trade', {
    defaults: { size: 20 },
  }),
  contractTrades: bareGet<{ symbol: Pair; size?: number }, LatestTrade[]>('/swap/latest-trade', {
    defaults: { size: 20 },
  }),
  spotHistory: bareGet<CandleRange, CandleRow[]>('/market/history'),
  contractHistory: bareGet<CandleRange, CandleRow[]>('/swap/history'),
  coinInfo: bareGet<{ unit: string }, CoinInformation>('/market/coin-info'),
  contractSpecification: queryForm<{ symbol: Pair }, ContractSpecification>('/swap/coin/symbol-info'),

  usdtRate: get<{ currency?: string }, number | string>('/market/exchange-rate/{currency}/usdt', {
    defaults: {
      currency: 'cny',
    },
  }),
  coinRate: get<{ currency?: string; coin: string }, number | string>(
    '/market/exchange-rate/{currency}/{coin}',
    { defaults: { currency: 'usd' } },
  ),
  allCurrencyRates: get<object, CurrencyRate[]>('/uc/currency/findAll', {
    parse: listParser('fullName', 'rate'),
  }),

  rankList: queryForm<PageQuery & { topType?: RankType; inverted?: boolean }, RankItem[]>('/market/top', {
    defaults: {
      topType: 'HOT',
      pageNo: 1,
      pageSize: 20,
      inverted: false,
    },
    parse: listParser('symbol'),
  }),
  newCoins: get<object, { currentTime: number; newCoinList: NewCoinItem[] }>(
    '/uc/coin/new-coin-online-info',
    { parse: listsParser({ newCoinList: ['unit'] }) },
  ),
  zones: get<object, QuotesLabel[]>('/exchange/exchange-coin/label-list', { parse: listParser('label') }),

  spotFavourites: bareGet<object, { symbol: Pair }[]>('/exchange/favor/find'),
  contractFavourites: bareGet<object, { symbol: Pair }[]>('/swap/contract/favor/find'),
  addSpotFavourite: form<{ symbol: Pair }>('/exchange/favor/add'),
  removeSpotFavourite: form<{ symbol: Pair }>('/exchange/favor/delete'),
  addContractFavourite: form<{ symbol: Pair }>('/swap/contract/favor/add'),
  removeContractFavourite: form<{ symbol: Pair }>('/swap/contract/favor/delete'),
}

/** How addresses, topics and events name the two markets. */
export const marketSegment = { spot: 'market', contract: 'swap' } as const
/**
 * Comes to 'market' | 'swap'. Indexing by `Market` stops compiling if a market is added there
 * without a segment here.
 */
export type MarketSegment = (typeof marketSegment)[Market]

/**
 * These only build names: `trade('swap', pair)` gives `/topic/swap/trade/` and the pair. Functions
 * without a `segment` belong to one market, which is fixed in their path.
 */
export const topics = {
  thumb: (segment: MarketSegment) => `/topic/${segment}/thumb`,
  tradePlate: (segment: MarketSegment, pair: Pair) => `/topic/${segment}/trade-plate/${pair}`,
  trade: (segment: MarketSegment, pair: Pair) => `/topic/${segment}/trade/${pair}`,
  // Candles have no shared function, since the two paths differ in more than the segment: `list`
  // here, `current` for contracts.
  spotCandles: (pair: Pair) => `/topic/market/kline/list/${pair}`,
  contractCandle: (pair: Pair) => `/topic/swap/kline/current/${pair}`,

  // A member's own orders. The messages are empty: fetch the orders after each.
  spotOrderCanceled: (member: number | string) => `/topic/market/order-canceled/member/${member}`,
  spotOrderCompleted: (member: number | string) => `/topic/market/order-completed/member/${member}`,
  spotOrderTraded: (member: number | string) => `/topic/market/order-trade/member/${member}`,
  /** Also sent for changes of positions and margins. */
  contractOrderChanged: (member: number | string) => `/topic/swap/order-changed/member/${member}`,
}

const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'
/**
 * `Math.random()` stays below 1, so the result runs from 0 to `end - 1`: for the 62 letters at
 * most 61, a valid index.
 */
const randomBelow = (end: number) => Math.floor(Math.random() * end)

/** Each connection needs its own server number and session name. */
export function transportAddress(endpoint: string): string {
  // Eight independent draws, so letters may repeat. With 62 ** 8 possible names, two connections
  // hardly ever share one.
  const session = Array.from({ length: 8 }, () => letters[randomBelow(letters.length)]).join('')
  return `${endpoint}/${randomBelow(10_000)}/${session}/websocket`.replace('http', 'ws')
}
