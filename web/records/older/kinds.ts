/*
 * Tables that tie the numeric or textual codes of the exchange's record filters to the keys of
 * their texts. A list in `billLists` also names its title and the account it belongs to, and that
 * entry is all `useOlderBills` needs to ask for its records. The margin account has two tables of
 * its own, one for kinds and one for periods, which `useMarginBills` searches by code.
 */
import type { MarginFilter } from '@common/backend/wallets'
import { accounts, type AccountKind } from '@common/records/wallets'
import type { WebTextKey } from '@common/texts/web'

export interface Kind<Code extends number | string = number> {
  code: Code
  text: WebTextKey
}

/**
 * The codes are inferred as literals, so a table that names its type, like `marginKinds`, refuses
 * a code the request doesn't know.
 */
const defineKinds = <Code extends number | string>(...rows: [Code, WebTextKey][]): Kind<Code>[] =>
  rows.map(([code, text]) => ({ code, text }))

export interface OlderList {
  title: WebTextKey
  account: AccountKind
  /** One is always chosen. The codes differ from those of the account's bills. */
  kinds: readonly Kind[]
}

/**
 * Shared by the spot bills and the list of transfers, so a change here shows in both.
 */
const spotTransfers = defineKinds([43, 'transfer_in'], [44, 'transfer_out'])

export const billLists = {
  cash: {
    title: 'spotBills',
    account: accounts.spot,
    kinds: [...defineKinds([3, 'sportTrade']), ...spotTransfers],
  },
  contract: {
    title: 'contractBills',
    account: accounts.contract,
    kinds: defineKinds(
      [19, 'contractfee'],
      [20, 'contractprofit'],
      [21, 'contractloss'],
      [31, 'payChargeFee'],
      [32, 'getChargeFee'],
      [39, 'transfer_in_usdt'],
      [40, 'transfer_out_usdt'],
      [49, 'contractOpenBuy'],
      [50, 'contractOpenSell'],
      [51, 'contractCloseBuy'],
      [52, 'contractCloseSell'],
      [53, 'contractStrongLiquidationBuy'],
      [54, 'contractStrongLiquidationSell'],
      [55, 'contractManualIncreaseMargin'],
      [56, 'contractManualDecreaseMargin'],
      [57, 'contractAutoIncreaseMargin'],
    ),
  },
  transfers: { title: 'transferRecords', account: accounts.spot, kinds: spotTransfers },
} as const satisfies Record<string, OlderList>

/** Kinds of the margin account; 0 means all. */
export const marginKinds = defineKinds<NonNullable<MarginFilter['type']> | 0>(
  [0, 'quanbu'],
  [4, 'shenqingjiekuang'],
  [5, 'guihuanjiekuang'],
  [7, 'guihuanlixi'],
  [2, 'jiaoyizhanghuzhuanru'],
  [3, 'zhuanchujiaoyizhanhu'],
)

/**
 * The codes are sent to the exchange as they stand.
 */
export const marginTimes = defineKinds<NonNullable<MarginFilter['time']>>(
  ['1=WEEK', 'yizhounie'],
  ['1=MONTH', 'yiyuenie'],
  ['3=MONTH', 'sanyuenie'],
  ['10=MONTH', 'jinshiyuenie'],
)
