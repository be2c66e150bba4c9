/*
 * Keeps market lists, favourites and the currency rate in a Pinia store. Callers pass the paths to
 * request and the names of the state lists to fill, so the same actions serve spot and contract
 * markets. Tickers become rows with a converted price and a favourite flag when they arrive; a
 * later change of the rate or the favourites doesn't update existing rows. Load both before the
 * market list. Favourites are also saved on the device.
 */
import { bareGet, form, isList, succeeded } from '../backend/endpoint'
import { toNumberFixed } from '../numbers'
import { splitPair } from '../records/pairs'
import type { Pair, Ticker } from '../records/markets'
import { defineStore } from 'pinia'
import { call, toast } from '../runtime/runtime'
import { deviceStorage, storedList } from '../runtime/deviceStorage'
import { translate } from '../texts/translate'
import { usdtRate } from './usdtRate'

/**
 * `coinCode` keeps the full pair, such as "BTC/USDT", while `symbol` holds just its first part,
 * "BTC".
 */
interface ListedTicker extends Omit<Ticker, 'symbol'> {
  coinCode: Pair
  symbol: string
  unit: string
  /** In the user's currency. */
  currentPrice: string
  /**
   * The change in percent, rounded to two decimals.
   */
  RiseAndFall: number
  isShoucang: boolean
  checked?: boolean
}

/**
 * These names must match lists in the state, because the actions use them as keys to write to.
 */
type TickerList =
  | 'spotMarketList'
  | 'contractMarketList'
  | 'customSpotDetailList'
  | 'customContractDetailList'
  | 'recommendContractList'
  | 'recommendSpotList'
type FavouriteList = 'customSpotSymbolList' | 'customContractSymbolList'

/**
 * Without the optional names, the spot list and the spot storage key are used, so contract callers
 * have to pass both.
 */
interface Favourites {
  customApi: string
  typeofCustom?: FavouriteList
  localCustomKey?: string
}
interface Market extends Favourites {
  marketApi: string
  typeofMarket?: TickerList
  isCustomDetail?: boolean
  typeofCustomDetail?: TickerList
  typeofRecommend?: TickerList
}

/**
 * Both list requests ask for a single page of 1000 rows; no further page is requested.
 */
const allRows = { pageNo: 1, pageSize: 1000 }
type AllRows = typeof allRows

/** Markets and favourites, for outside callers. A failed request leaves the lists unchanged. */
export const useQuotesStore = defineStore('quotes', {
  state: () => ({
    spotMarketList: [] as ListedTicker[],
    contractMarketList: [] as ListedTicker[],
    customSpotDetailList: [] as ListedTicker[],
    customContractDetailList: [] as ListedTicker[],
    recommendContractList: [] as ListedTicker[],
    recommendSpotList: [] as ListedTicker[],
    customSpotSymbolList: [] as Pair[],
    customContractSymbolList: [] as Pair[],
    defiHotList: [] as unknown[],
    currentCurrencyRate: 1,
  }),

  actions: {
    async getFormatMarketList(market: Market) {
      // Runs alongside the ticker request and isn't awaited. The flags below come from the
      // favourites in the store once the tickers are there.
      void this.getCustomList(market)
      const tickers = await call(bareGet<AllRows, Ticker[]>(market.marketApi), allRows)
      if (!isList(tickers)) return

      const favourites = this[market.typeofCustom ?? 'customSpotSymbolList']
      const list = (tickers as Ticker[]).map((ticker) =>
        toListedTicker(ticker, this.currentCurrencyRate, favourites.includes(ticker.symbol)),
      )
      this[market.typeofMarket ?? 'spotMarketList'] = list
      if (market.isCustomDetail && market.typeofCustomDetail)
        this[market.typeofCustomDetail] = list.filter(({ isShoucang }) => isShoucang)
      // Filled only while empty, so later refreshes keep its rows and their prices. The rows are
      // copies, which keeps `checked` out of the market list.
      if (market.typeofRecommend && !this[market.typeofRecommend].length)
        this[market.typeofRecommend] = list.slice(0, 8).map((ticker) => ({ ...ticker, checked: true }))
    },

    async getCustomList({ customApi, typeofCustom, localCustomKey }: Favourites) {
      const response = await call(bareGet<AllRows, { symbol: Pair }[]>(customApi), allRows)
      if (!isList(response)) return
      const symbols = (response as { symbol: Pair }[]).map(({ symbol }) => symbol)
      this[typeofCustom ?? 'customSpotSymbolList'] = symbols
      storedList(localCustomKey ?? 'QUON_SYMBOL_SAVE_SPOT').set(symbols)
    },

    async getCurrentCurrency() {
      const response = await usdtRate(deviceStorage.currency.get() || undefined)
      // A lost response keeps the last rate. One that arrives without success resets it to 1,
      // which leaves prices unconverted.
      if (!response.isLost) this.currentCurrencyRate = succeeded(response) ? Number(response.data) : 1
    },

    /** Adds a favourite or removes it, depending on `api`. */
    async handleCustom({ coinCode, api, ...market }: Market & { coinCode: Pair; api: string }) {
      // The message and the reload follow only a successful change.
      const response = await call(form<{ symbol: Pair }>(api), { symbol: coinCode })
      if (!succeeded(response)) return
      toast(translate('czgg'))
      await this.getFormatMarketList(market)
    },

    setDefiHotList({ data }: { data: unknown[] }) {
      this.defiHotList = data
      storedList('defiHotList').set(data)
    },
  },
})

/**
 * The ticker is spread first so that the short `symbol` replaces the pair. A change of 0.01236
 * gives 123.6, rounded to 124, then 1.24.
 */
function toListedTicker(ticker: Ticker, rate: number, isShoucang: boolean): ListedTicker {
  const [symbol, unit] = splitPair(ticker.symbol)
  return {
    ...ticker,
    coinCode: ticker.symbol,
    symbol,
    unit,
    currentPrice: toNumberFixed(ticker.usdRate * rate, ticker.priceScale),
    RiseAndFall: Math.round(ticker.chg * 10_000) / 100,
    isShoucang,
  }
}
