import type { Pair, Side } from '../records/markets'
import { readSpotOrders, type SpotOrder } from '../records/orders'
import type { Page } from '../records/wallets'
import { bareForm, bareGet, form } from './endpoint'

const firstPage = { pageNo: 1, pageSize: 20 }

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
  /** An empty `symbol` stands for all pairs. Guests get an empty list. */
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
  /** 0 for a market order. */
  price?: string | number
  /** In the base coin; in the quote coin for buying at the market. */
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
  startTime?: number
  endTime?: number
  /** 0: by creation time, 1: by the time of the last fill. */
  orderBy?: 0 | 1
  /** 1: leaves out cancelled orders. */
  hideCancel?: 0 | 1
  direction?: Side
  symbol?: Pair
  type?: string
}
