import type { Pair, Side } from './markets'
import { hasValues } from './json'
import { type Figure, readPage } from './wallets'

/** The unit of an order's amounts: contracts, the base coin, USDT. */
export type AmountUnit = 1 | 2 | 3

/** Returns contracts for an unknown unit, because responses always include them. */
export const knownUnit = (value: unknown): AmountUnit => (value === 2 || value === 3 ? value : 1)

export const inKnownUnit = <Row extends { unitType: AmountUnit }>(row: Row): Row => ({
  ...row,
  unitType: knownUnit(row.unitType),
})

/** Normal positions, and trials, which a coupon pays for. They are separate. */
export type PositionModel = 1 | 2
export type MarginMode = 'CROSSED' | 'FIXED'

/** The user's long and short position in one contract. */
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
  /** The available balance of the contract account. */
  usdtBalance?: Figure

  /** Contracts that can be closed, and those held by orders. */
  usdtBuyPosition: Figure
  usdtSellPosition: Figure
  usdtFrozenBuyPosition: Figure
  usdtFrozenSellPosition: Figure
  /** The same in the base coin. */
  usdtBuyAmount: Figure
  usdtSellAmount: Figure
  usdtFrozenBuyAmount: Figure
  usdtFrozenSellAmount: Figure
  /** Average opening price. */
  usdtBuyPrice: Figure
  usdtSellPrice: Figure
  /** Unrealised, in USDT. */
  usdtBuyProfitAndLoss: Figure
  usdtSellProfitAndLoss: Figure
  /** The current margin, and the initial one. */
  usdtBuyPrincipalAmount: Figure
  usdtSellPrincipalAmount: Figure
  initUsdtBuyPrincipalAmount: Figure
  initUsdtSellPrincipalAmount: Figure
  usdtBuyLeverage: Figure
  usdtSellLeverage: Figure
  /** Contracts paid by a trial coupon. */
  usdtBuyTrialPosition: Figure
  usdtSellTrialPosition: Figure
  /** Liquidation price; 0 or less: none. */
  buyForcePrice: Figure
  sellForcePrice: Figure
  lastOpenBuyTime: number
  lastOpenSellTime: number
  /** The priority for auto-deleveraging, from 0 to 5. */
  buyIndicatorLight: number
  sellIndicatorLight: number
  /** Records without it aren't shown. */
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

/** A closed position, or a closed part of one. */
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
  /** Partly closed, closed, liquidated. */
  closeType: 0 | 1 | 2
  /** Above 0: closed by auto-deleveraging. */
  adlType: number
  /** The bankruptcy price of a liquidation. */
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
  /** The ordered and filled contracts, and the ordered amount in the base coin. */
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
  /** 1: not shown in the history. */
  isTrigger?: 0 | 1
  trialFeeFlag?: boolean
  adlType?: number
  openFee?: Figure
  closeFee?: Figure
  /** The part of the fee paid by a coupon. */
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
  /** In the base coin, but for a market buy in the quote coin. */
  amount: Figure
  tradedAmount: Figure
  /** In the base coin for a buy, in the quote coin for a sale. */
  fee: Figure
  deductionFee?: Figure
  triggerPrice?: Figure
  takeProfitPrice?: Figure
  stopLossPrice?: Figure
  time: number
  completedTime?: number
  detail: SpotFill[]
}

const isSpotOrder = (value: unknown): value is SpotOrder => hasValues(value, 'orderId', 'symbol')
export const readSpotOrders = readPage((value) => (isSpotOrder(value) ? value : undefined))

export interface SpotFill {
  price: Figure
  amount: Figure
  time: number
  deductionFee?: Figure
}

/** The position that a reversal would open. */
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

/** The content of a shared picture of a position. */
export interface ShareCard {
  symbol: Pair
  direction: Side
  leverage: Figure
  close?: 'IS_TRUE'
  /** In percent. */
  profitRate: Figure
  profit: Figure
  openPrice: Figure
  /** The closing price, or the latest one. */
  price: Figure
  promotionCode: string
}
