/*
 * Describes older trading and account calls as a table of endpoints, each with its path and the
 * type of its parameters. Most are built by `form`; `spotFills` uses `bareGet` and names its
 * parameter in the path as {id}. Where parameters are optional and have a usual value, `defaults`
 * lists it next to the path.
 */
import { bareGet, form } from '../backend/endpoint'

/** Old calls that the exchange still supports. */
export const formerTrades = {
  list: form<{ offset?: number; limit?: number; type?: number; entrustNum?: string }>('/trades/user/list', {
    defaults: {
      offset: 0,
      limit: 20,
      type: 0,
      entrustNum: '',
    },
  }),
  spotFills: bareGet<{ id: string }>('/exchange/order/detail/{id}'),

  setTargets: form<Targets>('/contractedone/user/setTargetProfitOrStopLoss'),
  cancelTargets: form<Targets>('/contractedone/user/cancelTargetProfitOrStopLoss'),
  setReferralCode: form<{ referralCode: string }>('/contractedone/user/setRecommendationCode'),
  coinBalance: form<{ coinCode: string }>('/contractedone/user/getMoneyByCode'),
  accountBalance: form<{ coinCode: string; accountSource?: string }>(
    '/contractedone/user/getAccountBalance',
    { defaults: { accountSource: 'contract' } },
  ),
  /** For one contract. `contracts.setUnit` changes all of them. */
  setUnit: form<{ contractCoinId: number; type: number }>('/swap/wallet/modify-unit-type'),
}

/**
 * Shared by setTargets and cancelTargets. The contract and the order number are required; either
 * target may be left out, so one call can concern the profit, the loss or both.
 */
interface Targets {
  contractKey: string
  entrustNum: string
  targetProfit?: string
  stopLoss?: string
  tradeType?: number
}
