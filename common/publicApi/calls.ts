import { form, get } from '../backend/endpoint'
import { book } from '../backend/markets'
import type { EarnKind } from '../records/earn'

/** Calls that no screen of the app uses. */
export const otherCalls = {
  skipNewMemberTip: form<{ skip: number }>('/activity/welfare-center/new-member-tip-skip'),
  contractUnit: form('/swap/preference/setting'),
  contractAccounts: form('/swap/wallet/list'),
  earnCoins: get<{ page?: number; pageSize?: number }>('/financial/financial/coin/list'),
  /** One entry for each holding. */
  earnOrders: form<{ pageNo?: number; pageSize?: number; type?: EarnKind; symbol?: string }>(
    '/financial/financial/order/list',
  ),
}

/** Complete order books. Screens only load the best rows. */
export const wholeBooks = {
  spot: book('/market/exchange-plate-full'),
  contract: book('/swap/exchange-plate-full'),
}
