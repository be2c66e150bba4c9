import type {
  EarnHolding,
  EarnIncome,
  EarnKind,
  EarnOrder,
  EarnProduct,
  EarnSubscription,
} from '../records/earn'
import type { Page } from '../records/wallets'
import { readLists } from '../records/lists'
import { ask, form, get, moving, ordering, reading, replacing, single } from './endpoint'

/** Products that coins can be put into to earn more of them. */
export const earn = {
  products: reading(
    get<
      {
        pageNo?: number
        pageSize?: number
        type?: EarnKind
        status?: number
        sort?: string
        symbol?: string
      },
      Page<EarnProduct>
    >('/financial/financial/product/list', { pageNo: 1, pageSize: 1000, status: 1 }),
    readLists({ content: ['id', 'symbol'] }),
  ),
  product: get<{ id: number | string }, EarnProduct>('/financial/financial/product/detail'),
  subscribe: ordering(
    moving(
      form<{ id: number | string; count: string; isAuto?: boolean; term?: number }, EarnSubscription>(
        '/financial/financial/order/subscribe',
      ),
    ),
  ),
  setAutoSubscribe: replacing(
    form<{ orderNo: string; isAuto: boolean }>('/financial/financial/order/auto-subscribe'),
  ),
  redeem: single(
    moving(
      form<{ orderNo: string }, { dateSumbit: number; datePass: number }>(
        '/financial/financial/order/redeem',
      ),
    ),
  ),
  order: get<{ orderId: number | string }, EarnOrder>('/financial/financial/order/detail'),
  holdings: reading(
    ask<
      { pageNo?: number; pageSize?: number; type?: EarnKind; symbol?: string },
      { records: EarnHolding[]; pages: number }
    >('/financial/financial/order/group-list', { pageNo: 1, pageSize: 1000 }),
    readLists({ records: ['symbol'] }),
  ),
  income: get<object, EarnIncome>('/financial/financial/order/income'),
}
