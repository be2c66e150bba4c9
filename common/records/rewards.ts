import type { Figure } from './wallets'

/** White, cyan, red, purple, gold: the later, the more is in it. */
export type BoxColour = 1 | 2 | 3 | 4 | 5

/** A mystery box that a member has won. */
export interface MysteryBox {
  blindBoxNo: string
  blindBoxType: BoxColour
  /** 0 can't be opened yet, 1 can be, 3 its time is over. */
  blindBoxStatus: number
  openFlag: 0 | 1
  validityStartTime: number
  validityEndTime: number
}

/** What a box held: coupons (1), or an amount of a coin (2). */
export interface BoxPrize {
  relationType: 1 | 2
  /** Of a coupon its face value. */
  awardAmount: Figure
  coinUnit: string
  /** 2: a coupon without limit, so that no amount applies. */
  quotaType?: 1 | 2
  /** What the coupons are for, in the member's language. */
  tickerTypeName?: string
  awardQuantity?: number
}

/** What a member has been given for a task or an invitation. */
export interface Award {
  taskTypeName: string
  /** A coupon, a coin, boxes. */
  relationType: 1 | 2 | 3
  /** Of boxes their number. */
  amount: Figure
  coinUnit?: string
  tickerTypeName?: string
  blindBoxTypeName?: string
  createTime: number
}

/** How far a new member is on his way: deposit, first spot trade, first contract trade. */
export interface NewcomerProgress {
  /** He still counts as new. */
  newMember: boolean
  /** That time is over, and he hasn't read so yet. */
  newMemberShowTip: boolean
  /** The step whose reward he hasn't seen yet, from 1; 0 for none. */
  currentShowBonus: number
  currentShowBonusAmount: Figure
  /** What is left of his time, in ms. */
  expireTime: number
  myTotalBonus: Figure
  myTotalBonusCoin: string
  /** What a step has brought; 0 while it is open. */
  rechargeBonus: Figure
  spotBonus: Figure
  swapBonus: Figure
  /** What is missing, with its coin. */
  rechargeProgress: string
  spotProgress: string
  swapProgress: string
  rechargeAmount: Figure
}

/** What a new member can earn, and for what. */
export interface NewcomerBenefits {
  /** With its coin: "1000 USDT". */
  maxTotalBonus: string
  registerBonus: Figure
  kycBonus: Figure
  rechargeBonus: Figure
  spotTradeBonus: Figure
  swapTradeBonus: Figure
  coinUnit: string
}

/** Tasks for those who are no newcomers any more, and what they bring. */
export interface TradeTasks {
  coinUnit: string
  firstSpotTradeAmount: Figure
  firstSpotTradePrizeAmount: Figure
  firstContractTradeAmount: Figure
  firstContractTradePrizeAmount: Figure
  /** Five, each with more to trade in a day than the one before. */
  dailySpotTradeChallenges: DailyLevel[]
}

export interface DailyLevel {
  tradeAmount: Figure
  blindBoxType: BoxColour
  coinUnit: string
}

export interface TradeTasksProgress {
  firstSpotTradeFinishStatus: boolean
  firstContractTradeFinishStatus: boolean
  todaySpotTradeAmount: Figure
}

type Nth = 'first' | 'second' | 'third'
type ContractTaskKind = 'Deposit' | 'Trade'

/** Three tasks of each kind, with a box each. Amounts are in USDT. */
export type ContractTasks = {
  /** The most that all of it can bring. */
  contractWelfarePrizeAmount: Figure
  activityStatus: number
  tradeAmount: Figure
} & Partial<
  { [Name in `${Nth}${ContractTaskKind}TaskStatus`]: boolean } & {
    [Name in `${Nth}${ContractTaskKind}${'' | 'Prize'}Amount`]: Figure
  } & { [Name in `${Nth}${ContractTaskKind}BlindBoxOpenFlag`]: boolean } & {
    [Name in `${Nth}${ContractTaskKind}PrizeList`]: BoxPrize[]
  } & { [Name in `${Nth}TradeTips`]: boolean } & { [Name in `${Nth}TradeBlindBoxType`]: BoxColour }
>

export interface ContractTasksProgress {
  receiveContractWelfarePrizeAmount: Figure
  coinUnit: string
  /** Brought to the contract account, and traded there, since the activity has begun. */
  depositAmount: Figure
  tradeAmount: Figure
  /** False: money was taken out again, and deposits don't count any more. */
  validStatus: boolean
  /** 1 while it runs, 2 once it has ended. */
  activityStatus: number
}

export interface PastActivity {
  coverUrl: string
  activityName: string
  activityStartTime: number
  activityEndTime: number
}
