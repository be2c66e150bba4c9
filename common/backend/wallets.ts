/*
 * Describes the calls for balances, transfers between wallets, withdrawals, deposits and bills,
 * with the shapes of what they send. A withdrawal runs through several of them: `withdrawCreate`
 * returns an `id`, which `withdrawDetail` and `withdrawCancel` take. Where a definition has
 * `parse`, callers get its result in place of the raw data.
 */
import type { PositionModel, PositionWallet } from '../records/orders'
import {
  type BillRecord,
  type BillType,
  type CoinsAndNetworks,
  type Page,
  readCoinsAndNetworks,
  readWallets,
  type DepositRecord,
  type SpotWallet,
  type SwapWallet,
  type WithdrawalRecord,
} from '../records/wallets'
import { listsParser, parseTexts } from '../records/lists'
import { queryForm, bareForm, form, get, json } from './endpoint'

/**
 * Shared by the lists of withdrawals, deposits and bills, so a change here affects all three.
 */
const firstPage = { pageNo: 1, pageSize: 10 }

/**
 * `marginRecords` is the one bare call here: its reply has no envelope, so `readReply` hands the
 * whole of it to `parse`, and takes one with a code for something other than the answer.
 */
export const wallets = {
  assets: queryForm<object, SpotWallet[]>('/uc/asset/wallet', { parse: readWallets }),
  spotWallet: get<{ coin?: string }, SpotWallet>('/uc/asset/wallet/{coin}', { defaults: { coin: 'USDT' } }),
  contractWallet: queryForm<{ contractCoinId: number; positionModel?: PositionModel }, PositionWallet>(
    '/swap/wallet/detail',
    {
      defaults: {
        positionModel: 1,
      },
    },
  ),
  /** The member's coins on chains, outside the exchange's accounts. */
  onChains: get<{ pageNo?: number; pageSize?: number; symbol?: string }, Page<{ symbol: string }>>(
    '/defi/asset/page',
    { defaults: { pageNo: 1, pageSize: 1000 } },
  ),
  swapWallet: queryForm<object, SwapWallet>('/swap/wallet/v2/list'),
  transfer: form<WalletTransfer>('/swap/wallet/trans', { tracking: 'repeatable', movesMoney: true }),
  activityTransferTips: json<
    object,
    { validStatus: boolean; activityStatus: number; profitAmount: number | string }
  >('/swap/wallet/activity-transfer-tips'),

  withdrawCoinList: get<object, CoinsAndNetworks>('/uc/coin/list', { parse: readCoinsAndNetworks }),
  coinBalance: get<{ coinName: string }, number | string>('/uc/coin/balance'),
  withdrawCode: form<{ type: 1 | 2 }>('/uc/withdraw/code'),
  withdrawCreate: form<WithdrawRequest, { id: number }>('/uc/withdraw/create', {
    tracking: 'repeatable',
    movesMoney: true,
  }),
  withdrawList: queryForm<TransferFilter, Page<WithdrawalRecord>>('/uc/withdraw/list', {
    defaults: firstPage,
    parse: listsParser({ content: ['id'] }),
  }),
  withdrawDetail: queryForm<{ id: number | string }, WithdrawalRecord>('/uc/withdraw/detail'),
  withdrawCancel: form<{ id: number | string }>('/uc/withdraw/cancel', { movesMoney: true }),
  checkAddressChain: queryForm<{ protocol: string; address: string }>('/uc/withdraw/check-address'),
  isAddressSaved: queryForm<{ address: string }>('/uc/withdraw-address-book/check'),
  rechargeList: queryForm<TransferFilter, Page<DepositRecord>>('/uc/recharge/list', {
    defaults: firstPage,
    parse: listsParser({ content: ['id'] }),
  }),
  rechargeDetail: queryForm<{ id: number | string }, DepositRecord>('/uc/recharge/info'),
  rechargeRecord: get<object, DepositRecord>('/uc/recharge/getLast48HourRecharge'),

  billList: queryForm<BillFilter, Page<BillRecord>>('/uc/member-bill/bill-list', {
    defaults: firstPage,
    parse: listsParser({ content: [] }),
  }),
  billTypes: queryForm<
    { tradeType?: number },
    { firstLevelBillTypeList: BillType[]; secondLevelBillTypeList: BillType[] }
  >('/uc/member-bill/bill-type', {
    parse: listsParser({ firstLevelBillTypeList: ['billType'], secondLevelBillTypeList: ['billType'] }),
  }),
  unitList: get<object, string[]>('/uc/coin/unitSelect', { parse: parseTexts }),
  marginRecords: bareForm<MarginFilter, { rows: MarginRecord[]; total: number }>(
    '/user/lend-view/fundRecord',
    {
      defaults: {
        offset: 0,
        limit: 20,
        orderNum: '',
        time: '1=WEEK',
      },
      parse: listsParser({ rows: [] }),
    },
  ),
}

/**
 * Pages by rows instead of page numbers: with a `limit` of 20 the third page starts at `offset`
 * 40. Without `time` the default is one week, not the whole history.
 */
export interface MarginFilter {
  offset?: number
  limit?: number
  time?: '1=WEEK' | '1=MONTH' | '3=MONTH' | '10=MONTH'
  /** 2: from spot, 3: to spot, 4: borrowed, 5: repaid, 7: interest. Missing for all. */
  type?: 2 | 3 | 4 | 5 | 7
  orderNum?: string
}

export interface MarginRecord {
  /** The type of the record. */
  remark: number | string
  /** The coin. */
  code: string
  /**
   * May be a text, so convert it before adding: '1' + 1 would give '11'.
   */
  count: number | string
  /**
   * A date as text, unlike the times in ms that `asNumber` makes of fields typed as numbers.
   */
  created: string
}

/**
 * From spot to contracts is `from` 0 and `to` 1; the way back swaps them.
 */
export interface WalletTransfer {
  unit: string
  /** 0: spot, 1: contracts. */
  from: 0 | 1
  to: 0 | 1
  fromWalletId?: number | string
  toWalletId?: number | string
  /**
   * A text, because a number would round an amount with many digits, such as
   * '0.123456789012345678'.
   */
  amount: string
}

/**
 * `keyFor` leaves the three codes out of the digest, so the same withdrawal with a fresh code
 * still counts as the same order. Another `address`, `money` or `memoTag` makes it a new one.
 */
export interface WithdrawRequest {
  coinName: string
  coinprotocol: string
  address: string
  money: string
  memoTag?: string
  emailCode?: string
  mobileCode?: string
  googleCode?: string
}

/**
 * Serves withdrawals and deposits alike. Every field may be missing; the page then comes from
 * `firstPage`.
 */
export interface TransferFilter {
  startTime?: string
  endTime?: string
  status?: number | string
  coinName?: string
  coinUnit?: string
  pageNo?: number
  pageSize?: number
}

/**
 * The codes for the two levels are those that `billTypes` lists.
 */
export interface BillFilter {
  startTime?: string
  endTime?: string
  memberId?: number | string
  symbol?: string
  coinUnit?: string
  firstLevelBillType?: number | string
  secondLevelBillType?: number | string
  tradeType?: number | string
  /** A type code of the older lists. */
  type?: number
  pageNo?: number
  pageSize?: number
}
