import type { Pair, Side } from '../records/markets'
import { readSpotOrders, type SpotOrder } from '../records/orders'
import type { Page } from '../records/wallets'
import { bareForm, bareGet, form } from './endpoint'

const firstPage = { pageNo: 1, pageSize: 20 }

/** Orders that buy and sell coins. */
export const orders = {
  add: form<NewSpotOrder>('/exchange/order/add', {
    defaults: {
      price: '',
      amount: '',
      type: 'LIMIT_PRICE',
      direction: 'BUY',
      useDiscount: 0,
      orderSource: 'APP',
    },
    tracking: 'repeatable',
  }),
  cancel: form<{ orderId: string }>('/exchange/order/cancel/{orderId}'),
  /** Of a pair, or of all with an empty `symbol`. Guests may ask, and have none. */
  current: bareForm<{ symbol?: Pair; pageNo?: number; pageSize?: number }, Page<SpotOrder>>(
    '/exchange/order/current',
    { defaults: { symbol: '', ...firstPage }, parse: readSpotOrders },
  ),
  personalCurrent: bareForm<OrderFilter, Page<SpotOrder>>('/exchange/order/personal/current', {
    defaults: firstPage,
    parse: readSpotOrders,
  }),
  personalHistory: bareForm<OrderFilter & { status?: string }, Page<SpotOrder>>(
    '/exchange/order/personal/history',
    { defaults: firstPage, parse: readSpotOrders },
  ),
  detail: bareGet<{ id: string }, SpotOrder>('/exchange/order/{id}'),
}

export interface NewSpotOrder {
  symbol: Pair
  /** 0 at the market. */
  price?: string | number
  /** In the base coin; a buy at the market says what it may spend, in the quote coin. */
  amount?: string | number
  type?: SpotOrder['type']
  direction?: Side
  useDiscount?: number
  couponNo?: string
  orderSource?: 'APP'
}

export interface OrderFilter {
  pageNo?: number
  pageSize?: number
  /** In ms. */
  startTime?: number
  endTime?: number
  /** 0: by the time of the order, 1: of its last fill. */
  orderBy?: 0 | 1
  /** 1: without cancelled ones. */
  hideCancel?: 0 | 1
  direction?: Side
  symbol?: Pair
  /** Kind of order. */
  type?: string
}
