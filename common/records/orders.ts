import type { Pair, Side } from './markets'
import { hasValues } from '../json'
import { type Decimal, readPage } from './wallets'

/** The amounts of an order may be counted in contracts, in the base coin or in USDT. */
export type AmountUnit = 1 | 2 | 3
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
  usdtShareNumber: Decimal
  /** The mark price. */
  currentPrice: Decimal
  /** Free balance of the contract account. */
  usdtBalance?: Decimal

  /** Contracts that can be closed, and those that orders hold. */
  usdtBuyPosition: Decimal
  usdtSellPosition: Decimal
  usdtFrozenBuyPosition: Decimal
  usdtFrozenSellPosition: Decimal
  /** The same in the base coin. */
  usdtBuyAmount: Decimal
  usdtSellAmount: Decimal
  usdtFrozenBuyAmount: Decimal
  usdtFrozenSellAmount: Decimal
  /** Average price of opening. */
  usdtBuyPrice: Decimal
  usdtSellPrice: Decimal
  /** Not realised yet, in USDT. */
  usdtBuyProfitAndLoss: Decimal
  usdtSellProfitAndLoss: Decimal
  /** Margin now, and at the opening. */
  usdtBuyPrincipalAmount: Decimal
  usdtSellPrincipalAmount: Decimal
  initUsdtBuyPrincipalAmount: Decimal
  initUsdtSellPrincipalAmount: Decimal
  usdtBuyLeverage: Decimal
  usdtSellLeverage: Decimal
  /** Contracts that a trial coupon pays for. */
  usdtBuyTrialPosition: Decimal
  usdtSellTrialPosition: Decimal
  /** Liquidation price; 0 or less: none. */
  buyForcePrice: Decimal
  sellForcePrice: Decimal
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
    maintenanceMarginRate: Decimal
    buyMaintenanceMarginRate: Decimal
    sellMaintenanceMarginRate: Decimal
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
  leverage: Decimal
  pattern: MarginMode
  trialFeeFlag: boolean
  unitType: AmountUnit
  /** Contracts and base coin. */
  holdPosition: Decimal
  holdAmount: Decimal
  closePosition: Decimal
  closeAmount: Decimal
  openAveragePrice: Decimal
  closeAveragePrice: Decimal
  profitAndLoss: Decimal
  /** In percent. */
  profitRate: Decimal
  /** A part, the whole, liquidated. */
  closeType: 0 | 1 | 2
  /** Above 0: closed to pay for others. */
  adlType: number
  /** Of a liquidation. */
  collapsePrice?: Decimal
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
  leverage: Decimal
  unitType: AmountUnit
  /** Ordered and filled, in contracts; ordered in the base coin. */
  volume: Decimal
  tradedVolume: Decimal
  amount: Decimal
  /** Base coin in one contract. */
  shareNumber: Decimal
  /** 0: at the market. */
  entrustPrice: Decimal
  tradedPrice: Decimal
  triggerPrice?: Decimal
  takeProfitPrice?: Decimal
  stopLossPrice?: Decimal
  /** Of a "SPOT_LIMIT": take-profit, stop-loss, plain trigger. */
  profitLossDirection?: 1 | 2 | 3
  /** 1: histories leave it out. */
  isTrigger?: 0 | 1
  trialFeeFlag?: boolean
  adlType?: number
  openFee?: Decimal
  closeFee?: Decimal
  /** The part of the fee that a coupon has paid. */
  deductionFee?: Decimal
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
  price: Decimal
  avgPrice: Decimal
  /** In the base coin; what a market buy may spend is in the quote coin. */
  amount: Decimal
  tradedAmount: Decimal
  /** Of a buy in the base coin, of a sale in the quote coin. */
  fee: Decimal
  deductionFee?: Decimal
  time: number
  completedTime?: number
  detail: SpotFill[]
}

const isSpotOrder = (given: unknown): given is SpotOrder => hasValues(given, 'orderId', 'symbol')
export const readSpotOrders = readPage((given) => (isSpotOrder(given) ? given : undefined))

export interface SpotFill {
  price: Decimal
  amount: Decimal
  time: number
  deductionFee?: Decimal
}

/** What a reversal would open. */
export interface ReversalPreview {
  /** Side of the new position. */
  direction: Side
  leverage: Decimal
  price: Decimal
  marketPrice: Decimal
  volume: Decimal
  amount: Decimal
  pattern: MarginMode
}

/** What a picture tells of a position. */
export interface ShareCard {
  symbol: Pair
  direction: Side
  leverage: Decimal
  close?: 'IS_TRUE'
  /** In percent. */
  profitRate: Decimal
  profit: Decimal
  openPrice: Decimal
  /** Of the closing, or the latest one. */
  price: Decimal
  promotionCode: string
}
