/*
 * Maps what the shell asks about prices, pairs and favourites onto endpoints of the exchange,
 * without any state of its own. Arguments are packed by name into one fields object and handed
 * with the endpoint to the shared `call`, whose promise goes back unchanged. Spot and contract
 * markets have separate endpoints, so the caller picks the side by picking the method.
 */
import { account } from '@common/backend/account'
import { markets } from '@common/backend/markets'
import type { Pair } from '@common/records/markets'
import { httpRequestExchange } from '../lib/httpRequestExchange'

/**
 * Taken off its object, so `call` has to work without `this`.
 */
const { call } = httpRequestExchange

/**
 * Tickers, pairs, books, trades and favourites. Reads answer their list or record itself; a refusal comes in its
 * place, and the caller then keeps what it showed (`isList` and `isRecord` tell them apart).
 */
export class quotesService {
  static customerList = () => call(markets.spotFavourites)
  static customerContractList = () => call(markets.contractFavourites)
  static addSave = (symbol: Pair) => call(markets.addSpotFavourite, { symbol })
  static addContractSave = (symbol: Pair) => call(markets.addContractFavourite, { symbol })
  static removeSave = (symbol: Pair) => call(markets.removeSpotFavourite, { symbol })
  static removeContractSave = (symbol: Pair) => call(markets.removeContractFavourite, { symbol })

  /**
   * The defaults replace only `undefined`: `spotMarket(2)` asks for page 2 with size 1000, while a
   * 0 is sent as 0.
   */
  static spotMarket = (pageNo = 1, pageSize = 1000) => call(markets.spotMarket, { pageNo, pageSize })
  static contractMarket = (pageNo = 1, pageSize = 1000) => call(markets.contractMarket, { pageNo, pageSize })
  static spotSymbolInfo = (symbol: Pair) => call(markets.spotSymbolInfo, { symbol })
  static contractSymbolInfo = (symbol: Pair) => call(markets.contractSymbolInfo, { symbol })

  static exchangePlate = (symbol: Pair) => call(markets.spotPlateFull, { symbol })
  static exchangeMiniPlate = (symbol: Pair) => call(markets.spotPlateMini, { symbol })
  static exchangeContractPlate = (symbol: Pair) => call(markets.contractPlateFull, { symbol })
  static exchangeContractMiniPlate = (symbol: Pair) => call(markets.contractPlateMini, { symbol })
  static lastTrade = (symbol: Pair, size = 20) => call(markets.spotTrades, { symbol, size })
  static swapLastTrade = (symbol: Pair, size = 20) => call(markets.contractTrades, { symbol, size })

  static coinInfo = (unit: string) => call(markets.coinInfo, { unit })
  /**
   * `to` comes before `from`, and both are plain numbers, so the compiler doesn't notice when a
   * caller swaps them.
   */
  static history = (symbol: Pair, resolution: string, to: number, from: number) =>
    call(markets.spotHistory, { symbol, resolution, to, from })
  static contractHistory = (symbol: Pair, resolution: string, to: number, from: number) =>
    call(markets.contractHistory, { symbol, resolution, to, from })
  /**
   * Despite the name this reads the contract specification, a different endpoint from that of
   * `contractSymbolInfo`.
   */
  static coinSymbolInfo = (symbol: Pair) => call(markets.contractSpecification, { symbol })
  static userInfo = () => call(account.userInfo)
}
