/*
 * Describes the calls below `/defi`: coins and holdings, quotations with candles and favourites,
 * and orders. Each entry ties a path to a request kind and, where it takes parameters, to their
 * types, some with defaults. The types at the end are shared by several entries.
 */
import { form, get, json } from '../backend/endpoint'

/**
 * A name in braces in a path has to match a parameter, as `{id}` does. Parameters with a default
 * are optional in the types.
 */
export const defi = {
  asset: get<{ first: string; second: string }>('/defi/asset/coin/{second}/{first}'),
  records: get<PageQuery & { symbol?: string; startTime?: string; endTime?: string }>('/defi/record/page', {
    defaults: {
      pageNo: 1,
      pageSize: 20,
      symbol: '',
    },
  }),
  coins: get<PageQuery & Partial<ChainToken> & { network?: string; symbol?: string }>(
    '/defi/asset/coin/page',
    {
      defaults: {
        pageNo: 1,
        pageSize: 50,
      },
    },
  ),
  /** The largest holders of a coin. */
  holders: get<ChainToken & { top?: number }>('/defi/asset/position/top', { defaults: { top: 10 } }),
  networks: get('/defi/network/list'),

  hotQuotations: get('/defi/quotation/hot'),
  quotation: get<{ takenAddress: string; chainId: ChainId }>('/defi/quotation/market'),
  pool: get<ChainToken>('/defi/quotation/pool'),
  candles: get<{
    resolution: string
    symbol: string
    before?: number
    limit?: number
    poolAddress: string
    chainId: ChainId
  }>('/defi/quotation/kline/history'),
  favourites: get('/defi/quotation/favorite/list'),
  /** Replaces the whole list. */
  saveFavourites: json<{ tokenAddress: string; chainId: ChainId }[]>('/defi/quotation/favorite'),
  changeFavourite: form<{ tokenAddress: string; operate: string; chainId: ChainId }>(
    '/defi/quotation/favorite/add',
  ),

  quote: get<{
    /**
     * Each side has its own chain, so the types allow a quote across two chains.
     */
    tokenIn: string
    tokenInChainId: ChainId
    tokenOut: string
    tokenOutChainId: ChainId
    amount: string
    type?: string
  }>('/defi/order/quote', { defaults: { type: 'EXACT_INPUT' } }),
  order: form<NewDefiOrder>('/defi/order/add'),
  orders: get<{ status?: string; symbol?: string; type?: string }>('/defi/order/list'),
  pastOrders: get<PageQuery>('/defi/order/page', { defaults: { pageNo: 1, pageSize: 20 } }),
  orderDetail: get<{ id: string }>('/defi/order/detail/{id}'),
  cancelOrder: form<{ id: string }>('/defi/order/cancel/{id}'),
  trades: get<{ symbol: string }>('/defi/trade/list'),
}

type ChainId = number | string

/**
 * An address alone doesn't identify a token, since the same one can exist on several chains. Calls
 * that name the address differently, such as `tokenAddress`, spell out their own type.
 */
interface ChainToken {
  address: string
  chainId: ChainId
}

/**
 * Both may be left out because the calls that use this type set defaults: page 1, with 20 or 50
 * rows.
 */
interface PageQuery {
  pageNo?: number
  pageSize?: number
}

export interface NewDefiOrder {
  /**
   * Text keeps digits that a JavaScript number would round off.
   */
  amount: string
  buySymbol: string
  buyAddress: string
  buyChainId: ChainId
  sellSymbol: string
  sellAddress: string
  sellChainId: ChainId
  gasPrice?: string
  limitGas?: string
  price?: string
  spread?: string
  type?: string
  expiration?: number | string
}
