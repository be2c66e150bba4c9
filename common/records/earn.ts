import type { Figure } from './wallets'

/** Fixed products run for a term, flexible ones until they are redeemed. */
export type EarnKind = 0 | 1

export interface EarnProduct {
  id: number
  symbol: string
  symbolIcon: string
  type: EarnKind
  /** In days; 0 for flexible products. */
  term: number
  /** A year, as a fraction; a promotion's gap comes on top. */
  apy: number
  apyGap: number
  /** Smallest and largest subscription; 0: no limit. */
  countMin: Figure
  countMax: Figure
  /** What can still be subscribed, and what the whole product takes. */
  count: Figure
  countIncome: Figure
  /** Of a subscription at this moment: when it is made, when it begins to earn, when that is first paid. */
  dateSubscribe: number
  dateInterest: number
  dateFirstReward: number
  /** Of fixed products: when the term is over. */
  dateAutoSubscribe?: number
}

/** Earning, redeemed. A newer exchange may have others. */
export type EarnStatus = 1 | 2

export interface EarnOrder {
  id: number
  /** Names it when it is redeemed. */
  orderNo: string
  symbol: string
  symbolIcon: string
  /** Above 0: fixed. */
  term: number
  count: Figure
  apy: number
  status: EarnStatus
  /** Goes on as a flexible one when its term is over. */
  isAuto: boolean
  dateCreated: number
  /** Of the last income. */
  dateInterested?: number
  incomeYesterday: Figure
  incomeTotal: Figure
  usdtValue: Figure
}

/** All that a member holds of one coin in products of one kind. */
export interface EarnHolding {
  symbol: string
  symbolIcon: string
  count: Figure
  usdtValue: Figure
  apy: number
  apyGap: number
  orderList: { id: number; term: number; status: EarnStatus; count: Figure; profit: Figure }[]
}

/** In USDT. */
export interface EarnIncome {
  walletTotal: Figure
  incomeTotal: Figure
  incomeYesterday: Figure
}

export interface EarnSubscription {
  orderNo: string
  /** Spelt so. */
  dateSumbit: number
  /** When it begins to earn. */
  datePass: number
  dateFirstReward: number
  autoSubscribe: boolean
  /** Of fixed products. */
  type?: 0
  dateAutoSubscribe?: number
}
