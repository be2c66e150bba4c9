import { hasValues } from './json'
import type { DecimalValue } from './wallets'

/** A pair is named by its base and quote coin, upper case, joined by "/": "BTC/USDT". */
export type Pair = string
export type Market = 'spot' | 'contract'
export type Side = 'BUY' | 'SELL'

/** Ticker of one pair over the last 24 hours. */
export interface Ticker {
  symbol: Pair
  open: number
  high: number
  low: number
  /** Spot: the latest price. Contract: the mark price. In the quote coin. */
  close: number
  change: number
  /** Change as a fraction: 0.0123 is +1.23 %. */
  chg: number
  /** In the base coin. */
  volume: number
  /** In USD. */
  turnover: number
  /** The latest price in USDT, which screens show and forms begin with. */
  usdRate: number
  baseUsdRate: number
  /** Funding rate of a contract, as a fraction; may be negative. */
  feePercent?: number
  priceScale: number
  /** Codes of the zones the pair belongs to, joined by ",". */
  label?: string
}

export interface SpotSymbol {
  /** The base coin: BTC in BTC/USDT. */
  coinSymbol: string
  /** The quote coin, despite its name: USDT in BTC/USDT. */
  baseSymbol: string
  priceScale: number
  coinScale: number
  baseCoinScale: number
  /** Smallest order value in the quote coin; 0 or less: none. */
  minTurnover: number
  /** Largest quantity in the base coin; 0: none. */
  maxVolume: number
  /** Start of trading in ms. If it is in the future, the app shows a countdown. */
  onlineTime: number
  /** The fee as a fraction of what an order yields. Some back ends omit it. */
  fee?: DecimalValue
}

const isSpotSymbol = (value: unknown): value is SpotSymbol =>
  hasValues(value, 'coinSymbol', 'baseSymbol', 'priceScale', 'coinScale')
/** The scales are required, because orders can't be calculated without them. */
export const readSpotSymbol = (value: unknown): SpotSymbol | undefined =>
  isSpotSymbol(value) ? value : undefined

export interface ContractSymbol {
  /** `contractCoinId` of every contract request. */
  id: number
  symbol: Pair
  coinSymbol: string
  baseSymbol: string
  priceScale: number
  coinScale: number
  baseCoinScale: number
  /** Base coin in one contract. */
  shareNumber: DecimalValue
  /** "1,5,10,20,50"; the last one is the highest. */
  leverage: string
  maxLeverage: number
  minShare: number
  maxShare: number
  openFee: DecimalValue
  closeFee: DecimalValue
  maintenanceMarginRate: DecimalValue
  feePercent: number
  intervalHour: number
  /** Start of trading, ms; 0 or absent: open. */
  openTime?: number
  /** 1: tradable. */
  enable: number
}

export interface ContractSpecification {
  settleCoin: string
  symbol: Pair
  /** Base coin in one contract. */
  shareNumber: DecimalValue
  multiplier: number
  leverage: string
  /** "00:00|08:00|16:00", in UTC+8. */
  fundingRateSettleTime: string
  /** The index price. */
  lastPrice: number
  markPrice: number
  /** Open interest, turnover of 24 hours and risk reserve, in the settlement coin. */
  positionVolume: number
  tradeVolume: number
  riskReserve: number
  leverageMarginConfig: MarginTier[]
}

/** A range of position sizes, in contracts, with its maximum leverage. */
export interface MarginTier {
  minVolume: number
  volume: number
  maintenanceMarginRate: DecimalValue
  maxLeverage: number
}

export interface BookRow {
  price: number
  /** In the base coin, for contracts too. */
  amount: number
}

/** The whole order book, best price first on both sides. */
export interface OrderBook {
  bid: { items: BookRow[] }
  ask: { items: BookRow[] }
}

const isBookRow = (value: unknown): value is BookRow => hasValues(value, 'price', 'amount')

function rowsIn(side: unknown): BookRow[] | undefined {
  const { items }: { items?: unknown } = Object(side)
  return Array.isArray(items) ? items.filter(isBookRow) : undefined
}

export function readOrderBook(value: unknown): OrderBook | undefined {
  const { bid, ask }: { bid?: unknown; ask?: unknown } = Object(value)
  const [bids, asks] = [rowsIn(bid), rowsIn(ask)]
  return bids && asks && { bid: { items: bids }, ask: { items: asks } }
}

/** One side of the order book: "BUY" for the bids. */
export interface OrderBookSide {
  direction: Side
  items: BookRow[]
}

export interface LatestTrade {
  time: number
  direction: Side
  price: number
  amount: number
}

/** Start in ms, open, high, low, close, volume. */
export type CandleRow = [time: number, open: number, high: number, low: number, close: number, volume: number]

export interface CoinInformation {
  unit: string
  name?: string
  imgUrl?: string
  /** Plain text, markup, or JSON text of [{locale, description, fullName}]. */
  detailText?: string
  issueDate?: string
  infolink?: string
  whitePaper?: string
  explorer?: string
  usdRate: number
  marketCapUsd?: number
  maxMarketCapUsd?: number
  availableSupply?: number
  maxSupply?: number
  availableRate?: number
  historyHeight?: number
  historyLow?: number
  issuePrice?: number
}

export type RankType = 'HOT' | 'UP' | 'LOW' | 'HOT_UP' | 'VOLUME' | 'NEW_COIN' | 'MARKET_VALUE'

export interface RankItem {
  /** A pair; for NEW_COIN and MARKET_VALUE the coin alone. */
  symbol: string
  currentPrice: number
  chg: number
  priceScale: number
  volume: number
  /** NEW_COIN: listing time in ms. MARKET_VALUE: the market value. */
  sort: number
  logoUrl?: string
}

export interface NewCoinItem {
  unit: string
  name: string
  imgUrl?: string
  onlineTime: number
}

/** A market zone. Its code is also its displayed name. */
export interface QuotesLabel {
  label: string
}

export interface CurrencyRate {
  /** Fiat code in any letter case. */
  fullName: string
  /** Units of the currency for one USDT. */
  rate: number | string
}
