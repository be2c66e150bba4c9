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
  readPlate,
  readSpotSymbol,
  type SpotSymbol,
  type Thumb,
  type TradePlate,
} from '../records/markets'
import { readList, readLists } from '../records/lists'
import { ask, bareGet, form, get, reading } from './endpoint'

interface Listing {
  pageNo?: number
  pageSize?: number
}
const wholeList = { pageNo: 1, pageSize: 1000 }
interface CandleRange {
  symbol: Pair
  resolution: string
  from: number
  to: number
}

const tickers = (path: string) => reading(bareGet<Listing, Thumb[]>(path, wholeList), readList('symbol'))
export const book = (path: string) => reading(bareGet<{ symbol: Pair }, TradePlate>(path), readPlate)

/** Prices, books, trades, rankings and rates. All but the favourites answer without a session. */
export const markets = {
  spotMarket: tickers('/market/symbol-thumb-trend'),
  contractMarket: tickers('/swap/symbol-thumb'),
  spotSymbolInfo: reading(bareGet<{ symbol: Pair }, SpotSymbol>('/market/symbol-info'), readSpotSymbol),
  contractSymbolInfo: bareGet<{ symbol: Pair }, ContractSymbol>('/swap/symbol-info'),
  spotPlateMini: book('/market/exchange-plate-mini'),
  contractPlateMini: book('/swap/exchange-plate-mini'),
  spotTrades: bareGet<{ symbol: Pair; size?: number }, LatestTrade[]>('/market/latest-trade', { size: 20 }),
  contractTrades: bareGet<{ symbol: Pair; size?: number }, LatestTrade[]>('/swap/latest-trade', { size: 20 }),
  spotHistory: bareGet<CandleRange, CandleRow[]>('/market/history'),
  contractHistory: bareGet<CandleRange, CandleRow[]>('/swap/history'),
  coinInfo: bareGet<{ unit: string }, CoinInformation>('/market/coin-info'),
  contractSpecification: ask<{ symbol: Pair }, ContractSpecification>('/swap/coin/symbol-info'),

  usdtRate: get<{ currency?: string }, number | string>('/market/exchange-rate/{currency}/usdt', {
    currency: 'cny',
  }),
  coinRate: get<{ currency?: string; coin: string }, number | string>(
    '/market/exchange-rate/{currency}/{coin}',
    { currency: 'usd' },
  ),
  allCurrencyRates: reading(
    get<object, CurrencyRate[]>('/uc/currency/findAll'),
    readList('fullName', 'rate'),
  ),

  rankList: reading(
    ask<Listing & { topType?: RankType; inverted?: boolean }, RankItem[]>('/market/top', {
      topType: 'HOT',
      pageNo: 1,
      pageSize: 20,
      inverted: false,
    }),
    readList('symbol'),
  ),
  newCoins: reading(
    get<object, { currentTime: number; newCoinList: NewCoinItem[] }>('/uc/coin/new-coin-online-info'),
    readLists({ newCoinList: ['unit'] }),
  ),
  zones: reading(get<object, QuotesLabel[]>('/exchange/exchange-coin/label-list'), readList('label')),

  spotFavourites: bareGet<object, { symbol: Pair }[]>('/exchange/favor/find'),
  contractFavourites: bareGet<object, { symbol: Pair }[]>('/swap/contract/favor/find'),
  addSpotFavourite: form<{ symbol: Pair }>('/exchange/favor/add'),
  removeSpotFavourite: form<{ symbol: Pair }>('/exchange/favor/delete'),
  addContractFavourite: form<{ symbol: Pair }>('/swap/contract/favor/add'),
  removeContractFavourite: form<{ symbol: Pair }>('/swap/contract/favor/delete'),
}

/** What the exchange calls its two markets in addresses, topics and events. */
export const lineOf = { spot: 'market', contract: 'swap' } as const
export type MarketLine = (typeof lineOf)[Market]

/** Topics of the market sockets; the pair stands in them with its "/". */
export const topics = {
  thumb: (line: MarketLine) => `/topic/${line}/thumb`,
  tradePlate: (line: MarketLine, pair: Pair) => `/topic/${line}/trade-plate/${pair}`,
  trade: (line: MarketLine, pair: Pair) => `/topic/${line}/trade/${pair}`,
  spotCandles: (pair: Pair) => `/topic/market/kline/list/${pair}`,
  contractCandle: (pair: Pair) => `/topic/swap/kline/current/${pair}`,

  // Of a member's own orders. Whoever hears of one asks for the rest: the bodies are empty.
  spotOrderCanceled: (member: number | string) => `/topic/market/order-canceled/member/${member}`,
  spotOrderCompleted: (member: number | string) => `/topic/market/order-completed/member/${member}`,
  spotOrderTraded: (member: number | string) => `/topic/market/order-trade/member/${member}`,
  /** An order, a position or their margin. */
  contractOrderChanged: (member: number | string) => `/topic/swap/order-changed/member/${member}`,
}

const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'
const below = (end: number) => Math.floor(Math.random() * end)

/** Where a market socket is opened: every connection has a server number and a session name of its own. */
export function transportAddress(endpoint: string): string {
  const session = Array.from({ length: 8 }, () => letters[below(letters.length)]).join('')
  return `${endpoint}/${below(10_000)}/${session}/websocket`.replace('http', 'ws')
}
