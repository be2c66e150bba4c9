/*
 * Fetches rates, rankings and details of pairs and coins through HttpRequest.call. usdtRate alone
 * can answer without a request, and then builds the same kind of envelope itself.
 */
import type { Envelope } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import type { Pair, RankType } from '@common/records/markets'
import { HttpRequest } from '../lib/httpRequest'

const { call } = HttpRequest

/** Rates, rankings, and what there is to know about pairs and coins. */
export class KlineService {
  /** One USDT is always worth one USDT: nobody is asked. */
  static usdtRate = async (currency = 'cny'): Promise<Envelope<number | string>> =>
    currency === 'usdt'
      ? { code: 0, data: '1', message: 'success', msg: 'success' }
      : call(markets.usdtRate, { currency })
  /**
   * The outer default allows a call without arguments, which asks for page 1 of the HOT ranking
   * with 20 entries.
   */
  static rankList = ({ type = 'HOT', pageNo = 1, pageSize = 20, inverted = false }: Ranking = {}) =>
    call(markets.rankList, { topType: type, pageNo, pageSize, inverted })
  static spotSymbolInfo = (symbol: Pair) => call(markets.spotSymbolInfo, { symbol })
  static contractSymbolInfo = (symbol: Pair) => call(markets.contractSymbolInfo, { symbol })
  static coinInfo = (unit: string) => call(markets.coinInfo, { unit })
  /**
   * Takes a pair, not a coin, and asks for its contract specification.
   */
  static coinSymbolInfo = (symbol: Pair) => call(markets.contractSpecification, { symbol })
}

interface Ranking {
  type?: RankType
  pageNo?: number
  pageSize?: number
  inverted?: boolean
}
