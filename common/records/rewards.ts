import type { DecimalValue } from './wallets'

/** White, cyan, red, purple, gold, in order of value. */
export type BoxColour = 1 | 2 | 3 | 4 | 5

export interface MysteryBox {
  blindBoxNo: string
  blindBoxType: BoxColour
  /** 0: not available yet, 1: ready to open, 3: expired. */
  blindBoxStatus: number
  openFlag: 0 | 1
  validityStartTime: number
  validityEndTime: number
}

/** The content of a box: coupons (1), or an amount of a coin (2). */
export interface BoxPrize {
  relationType: 1 | 2
  /** For a coupon its face value. */
  awardAmount: DecimalValue
  coinUnit: string
  /** 2: an unlimited coupon, so that `awardAmount` doesn't apply. */
  quotaType?: 1 | 2
  /** The purpose of the coupons, in the user's language. */
  tickerTypeName?: string
  awardQuantity?: number
}

export interface Award {
  taskTypeName: string
  /** A coupon, a coin, boxes. */
  relationType: 1 | 2 | 3
  /** For boxes their number. */
  amount: DecimalValue
  coinUnit?: string
  tickerTypeName?: string
  blindBoxTypeName?: string
  createTime: number
}

/** The progress of a new member: deposit, first spot trade, first contract trade. */
export interface NewcomerProgress {
  /** Whether the newcomer period is running. */
  newMember: boolean
  /** The period is over, and the user hasn't seen the notice yet. */
  newMemberShowTip: boolean
  /** The step whose reward the user hasn't seen yet, from 1; 0 for none. */
  currentShowBonus: number
  currentShowBonusAmount: DecimalValue
  /** The remaining time, in ms. */
  expireTime: number
  myTotalBonus: DecimalValue
  myTotalBonusCoin: string
  /** The rewards of the steps; 0 for incomplete ones. */
  rechargeBonus: DecimalValue
  spotBonus: DecimalValue
  swapBonus: DecimalValue
  /** The missing amounts with their coin. */
  rechargeProgress: string
  spotProgress: string
  swapProgress: string
  rechargeAmount: DecimalValue
}

export interface NewcomerBenefits {
  /** With its coin: "1000 USDT". */
  maxTotalBonus: string
  registerBonus: DecimalValue
  kycBonus: DecimalValue
  rechargeBonus: DecimalValue
  spotTradeBonus: DecimalValue
  swapTradeBonus: DecimalValue
  coinUnit: string
}

export interface TradeTasks {
  coinUnit: string
  firstSpotTradeAmount: DecimalValue
  firstSpotTradePrizeAmount: DecimalValue
  firstContractTradeAmount: DecimalValue
  firstContractTradePrizeAmount: DecimalValue
  /** Five levels with rising daily amounts. */
  dailySpotTradeChallenges: DailyLevel[]
}

export interface DailyLevel {
  tradeAmount: DecimalValue
  blindBoxType: BoxColour
  coinUnit: string
}

export interface TradeTasksProgress {
  firstSpotTradeFinishStatus: boolean
  firstContractTradeFinishStatus: boolean
  todaySpotTradeAmount: DecimalValue
}

type Nth = 'first' | 'second' | 'third'
type ContractTaskKind = 'Deposit' | 'Trade'

/** Three tasks of each kind, with a box each. Amounts are in USDT. */
export type ContractTasks = {
  /** The maximum total reward. */
  contractWelfarePrizeAmount: DecimalValue
  activityStatus: number
  tradeAmount: DecimalValue
} & Partial<
  { [Name in `${Nth}${ContractTaskKind}TaskStatus`]: boolean } & {
    [Name in `${Nth}${ContractTaskKind}${'' | 'Prize'}Amount`]: DecimalValue
  } & { [Name in `${Nth}${ContractTaskKind}BlindBoxOpenFlag`]: boolean } & {
    [Name in `${Nth}${ContractTaskKind}PrizeList`]: BoxPrize[]
  } & { [Name in `${Nth}TradeTips`]: boolean } & { [Name in `${Nth}TradeBlindBoxType`]: BoxColour }
>

export interface ContractTasksProgress {
  receiveContractWelfarePrizeAmount: DecimalValue
  coinUnit: string
  /** Deposited to the contract account and traded there since the start of the activity. */
  depositAmount: DecimalValue
  tradeAmount: DecimalValue
  /** False after a withdrawal: deposits no longer count. */
  validStatus: boolean
  /** 1: running, 2: ended. */
  activityStatus: number
}

export interface PastActivity {
  coverUrl: string
  activityName: string
  activityStartTime: number
  activityEndTime: number
}
