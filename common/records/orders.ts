import type { Pair, Side } from './markets'
import { hasValues } from './json'
import { type Figure, readPage } from './wallets'

/** The amounts of an order may be counted in contracts, in the base coin or in USDT. */
export type AmountUnit = 1 | 2 | 3

/** Contracts, where the given unit is none that this app knows: these are always told. */
export const knownUnit = (given: unknown): AmountUnit => (given === 2 || given === 3 ? given : 1)

/** A record whose amounts are counted in such a unit, and named by it. */
export const inKnownUnit = <Row extends { unitType: AmountUnit }>(row: Row): Row => ({
  ...row,
  unitType: knownUnit(row.unitType),
})

/** Normal positions, or those that a trial coupon pays for: two separate books. */
export type PositionModel = 1 | 2
export type MarginMode = 'CROSSED' | 'FIXED'

/** A member's holdings in one contract: the long and the short side in one record. */
export interface PositionWallet {
  id: number | string
  symbol: Pair
  /** `contractCoinId` of every request. */
  contractId: number
  usdtPattern: MarginMode
  unitType: AmountUnit
  /** Base coin in one contract. */
  usdtShareNumber: Figure
  /** The mark price. */
  currentPrice: Figure
  /** Free balance of the contract account. */
  usdtBalance?: Figure

  /** Contracts that can be closed, and those that orders hold. */
  usdtBuyPosition: Figure
  usdtSellPosition: Figure
  usdtFrozenBuyPosition: Figure
  usdtFrozenSellPosition: Figure
  /** The same in the base coin. */
  usdtBuyAmount: Figure
  usdtSellAmount: Figure
  usdtFrozenBuyAmount: Figure
  usdtFrozenSellAmount: Figure
  /** Average price of opening. */
  usdtBuyPrice: Figure
  usdtSellPrice: Figure
  /** Not realised yet, in USDT. */
  usdtBuyProfitAndLoss: Figure
  usdtSellProfitAndLoss: Figure
  /** Margin now, and at the opening. */
  usdtBuyPrincipalAmount: Figure
  usdtSellPrincipalAmount: Figure
  initUsdtBuyPrincipalAmount: Figure
  initUsdtSellPrincipalAmount: Figure
  usdtBuyLeverage: Figure
  usdtSellLeverage: Figure
  /** Contracts that a trial coupon pays for. */
  usdtBuyTrialPosition: Figure
  usdtSellTrialPosition: Figure
  /** Liquidation price; 0 or less: none. */
  buyForcePrice: Figure
  sellForcePrice: Figure
  lastOpenBuyTime: number
  lastOpenSellTime: number
  /** How soon the side is reduced when the insurance can't pay for others, from 0 to 5. */
  buyIndicatorLight: number
  sellIndicatorLight: number
  /** Without it the record shows nothing. */
  contractCoin?: {
    coinSymbol: string
    baseSymbol: string
    coinScale: number
    baseCoinScale: number
    priceScale: number
    maintenanceMarginRate: Figure
    buyMaintenanceMarginRate: Figure
    sellMaintenanceMarginRate: Figure
  }
}

/** A position that was closed, wholly or in part. */
export interface PositionHistory {
  id: number | string
  symbol: Pair
  coinSymbol: string
  baseSymbol: string
  priceScale: number
  baseCoinScale: number
  direction: Side
  leverage: Figure
  pattern: MarginMode
  trialFeeFlag: boolean
  unitType: AmountUnit
  /** Contracts and base coin. */
  holdPosition: Figure
  holdAmount: Figure
  closePosition: Figure
  closeAmount: Figure
  openAveragePrice: Figure
  closeAveragePrice: Figure
  profitAndLoss: Figure
  /** In percent. */
  profitRate: Figure
  /** A part, the whole, liquidated. */
  closeType: 0 | 1 | 2
  /** Above 0: closed to pay for others. */
  adlType: number
  /** Of a liquidation. */
  collapsePrice?: Figure
  openTime: number
  closeTime: number
}

export type ContractOrderStatus =
  | 'ENTRUST_ING'
  | 'PARTLY'
  | 'ENTRUST_SUCCESS'
  | 'ENTRUST_FAILURE'
  | 'ENTRUST_CANCEL'
  | 'ENTRUST_MANUAL_CANCEL'
  | 'ENTRUST_AUTO_CANCEL'

export interface ContractOrder {
  id: number | string
  entrustNum: string
  symbol: Pair
  coinSymbol: string
  baseSymbol: string
  priceScale: number
  coinScale: number
  /** Closing a long is a "SELL". */
  direction: Side
  entrustType: 'OPEN' | 'CLOSE'
  /** "SPOT_LIMIT" waits for its trigger price. */
  type: 'MARKET_PRICE' | 'LIMIT_PRICE' | 'SPOT_LIMIT'
  status: ContractOrderStatus
  leverage: Figure
  unitType: AmountUnit
  /** Ordered and filled, in contracts; ordered in the base coin. */
  volume: Figure
  tradedVolume: Figure
  amount: Figure
  /** Base coin in one contract. */
  shareNumber: Figure
  /** 0: at the market. */
  entrustPrice: Figure
  tradedPrice: Figure
  triggerPrice?: Figure
  takeProfitPrice?: Figure
  stopLossPrice?: Figure
  /** Of a "SPOT_LIMIT": take-profit, stop-loss, plain trigger. */
  profitLossDirection?: 1 | 2 | 3
  /** 1: histories leave it out. */
  isTrigger?: 0 | 1
  trialFeeFlag?: boolean
  adlType?: number
  openFee?: Figure
  closeFee?: Figure
  /** The part of the fee that a coupon has paid. */
  deductionFee?: Figure
  createTime: number
  completedTime?: number
}

export type SpotOrderStatus = 'TRADING' | 'SOME' | 'COMPLETED' | 'CANCELED' | 'OVERTIMED'

export interface SpotOrder {
  orderId: string
  entrustNum: string
  symbol: Pair
  coinSymbol: string
  baseSymbol: string
  priceScale: number
  coinScale: number
  direction: Side
  type: 'MARKET_PRICE' | 'LIMIT_PRICE'
  status: SpotOrderStatus
  /** 0: at the market. */
  price: Figure
  avgPrice: Figure
  /** In the base coin; what a market buy may spend is in the quote coin. */
  amount: Figure
  tradedAmount: Figure
  /** Of a buy in the base coin, of a sale in the quote coin. */
  fee: Figure
  deductionFee?: Figure
  triggerPrice?: Figure
  takeProfitPrice?: Figure
  stopLossPrice?: Figure
  time: number
  completedTime?: number
  detail: SpotFill[]
}

const isSpotOrder = (given: unknown): given is SpotOrder => hasValues(given, 'orderId', 'symbol')
export const readSpotOrders = readPage((given) => (isSpotOrder(given) ? given : undefined))

export interface SpotFill {
  price: Figure
  amount: Figure
  time: number
  deductionFee?: Figure
}

/** What a reversal would open. */
export interface ReversalPreview {
  /** Side of the new position. */
  direction: Side
  leverage: Figure
  price: Figure
  marketPrice: Figure
  volume: Figure
  amount: Figure
  pattern: MarginMode
}

/** What a picture tells of a position. */
export interface ShareCard {
  symbol: Pair
  direction: Side
  leverage: Figure
  close?: 'IS_TRUE'
  /** In percent. */
  profitRate: Figure
  profit: Figure
  openPrice: Figure
  /** Of the closing, or the latest one. */
  price: Figure
  promotionCode: string
}
