import { form, get } from '../backend/endpoint'
import { book } from '../backend/markets'
import type { EarnKind } from '../records/earn'

/** Calls about subjects of the app that none of its screens makes. */
export const otherCalls = {
  skipNewMemberTip: form<{ skip: number }>('/activity/welfare-center/new-member-tip-skip'),
  contractUnit: form('/swap/preference/setting'),
  contractAccounts: form('/swap/wallet/list'),
  earnCoins: get<{ page?: number; pageSize?: number }>('/financial/financial/coin/list'),
  /** Each holding by itself. */
  earnOrders: form<{ pageNo?: number; pageSize?: number; type?: EarnKind; symbol?: string }>(
    '/financial/financial/order/list',
  ),
}

/** All of an order book. Screens show its best rows. */
export const wholeBooks = {
  spot: book('/market/exchange-plate-full'),
  contract: book('/swap/exchange-plate-full'),
}
