import type { DecimalValue } from './wallets'

/** Fixed products run for a term, flexible ones until they are redeemed. */
export type EarnKind = 0 | 1

export interface EarnProduct {
  id: number
  symbol: string
  symbolIcon: string
  type: EarnKind
  /** In days; 0 for flexible products. */
  term: number
  /** Annual yield as a fraction. A promotion adds `apyGap`. */
  apy: number
  apyGap: number
  /** Smallest and largest subscription; 0: no limit. */
  countMin: DecimalValue
  countMax: DecimalValue
  /** The amount left to subscribe, and the whole amount. */
  count: DecimalValue
  countIncome: DecimalValue
  /** The dates of a subscription made now: its start, the start of its interest, the first payment. */
  dateSubscribe: number
  dateInterest: number
  dateFirstReward: number
  /** Of fixed products: the end of the term. */
  dateAutoSubscribe?: number
}

/** Active, redeemed. Newer back ends may send others. */
export type EarnStatus = 1 | 2

export interface EarnOrder {
  id: number
  /** Identifies the order for redeeming. */
  orderNo: string
  symbol: string
  symbolIcon: string
  /** Above 0 for fixed products. */
  term: number
  count: DecimalValue
  apy: number
  status: EarnStatus
  /** Becomes flexible at the end of the term. */
  isAuto: boolean
  dateCreated: number
  /** Of the last interest payment. */
  dateInterested?: number
  incomeYesterday: DecimalValue
  incomeTotal: DecimalValue
  usdtValue: DecimalValue
}

export interface EarnHolding {
  symbol: string
  symbolIcon: string
  count: DecimalValue
  usdtValue: DecimalValue
  apy: number
  apyGap: number
  orderList: { id: number; term: number; status: EarnStatus; count: DecimalValue; profit: DecimalValue }[]
}

/** In USDT. */
export interface EarnIncome {
  walletTotal: DecimalValue
  incomeTotal: DecimalValue
  incomeYesterday: DecimalValue
}

export interface EarnSubscription {
  orderNo: string
  /** The spelling of the exchange. */
  dateSumbit: number
  /** The start of the interest. */
  datePass: number
  dateFirstReward: number
  autoSubscribe: boolean
  /** Of fixed products. */
  type?: 0
  dateAutoSubscribe?: number
}
