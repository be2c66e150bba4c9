/*
 * Describes the requests for earning products: listing them, subscribing, redeeming, and reading
 * the member's holdings and income. `subscribe` and `redeem` carry `movesMoney`, so the app
 * fetches the balances again afterwards; switching the automatic subscription doesn't. Lists are
 * checked for the fields that identify a row.
 */
import type {
  EarnHolding,
  EarnIncome,
  EarnKind,
  EarnOrder,
  EarnProduct,
  EarnSubscription,
} from '../records/earn'
import type { Page } from '../records/wallets'
import { listsParser } from '../records/lists'
import { queryForm, form, get } from './endpoint'

export const earn = {
  products: get<
    {
      pageNo?: number
      pageSize?: number
      type?: EarnKind
      /**
       * Without it, only products of status 1 are asked for. Passing `undefined` doesn't lift
       * this, since `fillPath` drops such fields before it adds the defaults.
       */
      status?: number
      sort?: string
      symbol?: string
    },
    Page<EarnProduct>
  >('/financial/financial/product/list', {
    defaults: { pageNo: 1, pageSize: 1000, status: 1 },
    parse: listsParser({ content: ['id', 'symbol'] }),
  }),
  product: get<{ id: number | string }, EarnProduct>('/financial/financial/product/detail'),
  subscribe: form<{ id: number | string; count: string; isAuto?: boolean; term?: number }, EarnSubscription>(
    '/financial/financial/order/subscribe',
    { tracking: 'repeatable', movesMoney: true },
  ),
  setAutoSubscribe: form<{ orderNo: string; isAuto: boolean }>('/financial/financial/order/auto-subscribe', {
    tracking: 'lastWins',
  }),
  redeem: form<{ orderNo: string }, { dateSumbit: number; datePass: number }>(
    '/financial/financial/order/redeem',
    { tracking: 'once', movesMoney: true },
  ),
  order: get<{ orderId: number | string }, EarnOrder>('/financial/financial/order/detail'),
  holdings: queryForm<
    { pageNo?: number; pageSize?: number; type?: EarnKind; symbol?: string },
    { records: EarnHolding[]; pages: number }
  >('/financial/financial/order/group-list', {
    defaults: { pageNo: 1, pageSize: 1000 },
    parse: listsParser({ records: ['symbol'] }),
  }),
  income: get<object, EarnIncome>('/financial/financial/order/income'),
}
