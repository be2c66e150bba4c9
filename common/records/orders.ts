import type { Pair, Side } from './markets'
import { hasValues } from './json'
import { type DecimalValue, readPage } from './wallets'

export const contractsUnit = 1 as const
export const coinUnit = 2 as const
export const usdtUnit = 3 as const
/** The unit of an order's amounts. */
export type AmountUnit = typeof contractsUnit | typeof coinUnit | typeof usdtUnit

/** Returns contracts for an unknown unit, because responses always include them. */
export const parseUnit = (value: unknown): AmountUnit =>
  value === coinUnit || value === usdtUnit ? value : contractsUnit

export const withKnownUnit = <Row extends { unitType: AmountUnit }>(row: Row): Row => ({
  ...row,
  unitType: parseUnit(row.unitType),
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
  usdtShareNumber: DecimalValue
  /** The mark price. */
  currentPrice: DecimalValue
  /** The available balance of the contract account. */
  usdtBalance?: DecimalValue

  /** Contracts that can be closed, and those held by orders. */
  usdtBuyPosition: DecimalValue
  usdtSellPosition: DecimalValue
  usdtFrozenBuyPosition: DecimalValue
  usdtFrozenSellPosition: DecimalValue
  /** The same in the base coin. */
  usdtBuyAmount: DecimalValue
  usdtSellAmount: DecimalValue
  usdtFrozenBuyAmount: DecimalValue
  usdtFrozenSellAmount: DecimalValue
  /** Average opening price. */
  usdtBuyPrice: DecimalValue
  usdtSellPrice: DecimalValue
  /** Unrealised, in USDT. */
  usdtBuyProfitAndLoss: DecimalValue
  usdtSellProfitAndLoss: DecimalValue
  /** The current margin, and the initial one. */
  usdtBuyPrincipalAmount: DecimalValue
  usdtSellPrincipalAmount: DecimalValue
  initUsdtBuyPrincipalAmount: DecimalValue
  initUsdtSellPrincipalAmount: DecimalValue
  usdtBuyLeverage: DecimalValue
  usdtSellLeverage: DecimalValue
  /** Contracts paid by a trial coupon. */
  usdtBuyTrialPosition: DecimalValue
  usdtSellTrialPosition: DecimalValue
  /** Liquidation price; 0 or less: none. */
  buyForcePrice: DecimalValue
  sellForcePrice: DecimalValue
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
    maintenanceMarginRate: DecimalValue
    buyMaintenanceMarginRate: DecimalValue
    sellMaintenanceMarginRate: DecimalValue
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
  leverage: DecimalValue
  pattern: MarginMode
  trialFeeFlag: boolean
  unitType: AmountUnit
  /** Contracts and base coin. */
  holdPosition: DecimalValue
  holdAmount: DecimalValue
  closePosition: DecimalValue
  closeAmount: DecimalValue
  openAveragePrice: DecimalValue
  closeAveragePrice: DecimalValue
  profitAndLoss: DecimalValue
  /** In percent. */
  profitRate: DecimalValue
  /** Partly closed, closed, liquidated. */
  closeType: 0 | 1 | 2
  /** Above 0: closed by auto-deleveraging. */
  adlType: number
  /** The bankruptcy price of a liquidation. */
  collapsePrice?: DecimalValue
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
  leverage: DecimalValue
  unitType: AmountUnit
  /** The ordered and filled contracts, and the ordered amount in the base coin. */
  volume: DecimalValue
  tradedVolume: DecimalValue
  amount: DecimalValue
  /** Base coin in one contract. */
  shareNumber: DecimalValue
  /** 0: at the market. */
  entrustPrice: DecimalValue
  tradedPrice: DecimalValue
  triggerPrice?: DecimalValue
  takeProfitPrice?: DecimalValue
  stopLossPrice?: DecimalValue
  /** Of a "SPOT_LIMIT": take-profit, stop-loss, plain trigger. */
  profitLossDirection?: 1 | 2 | 3
  /** 1: not shown in the history. */
  isTrigger?: 0 | 1
  trialFeeFlag?: boolean
  adlType?: number
  openFee?: DecimalValue
  closeFee?: DecimalValue
  /** The part of the fee paid by a coupon. */
  deductionFee?: DecimalValue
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
  price: DecimalValue
  avgPrice: DecimalValue
  /** In the base coin, but for a market buy in the quote coin. */
  amount: DecimalValue
  tradedAmount: DecimalValue
  /** In the base coin for a buy, in the quote coin for a sale. */
  fee: DecimalValue
  deductionFee?: DecimalValue
  triggerPrice?: DecimalValue
  takeProfitPrice?: DecimalValue
  stopLossPrice?: DecimalValue
  time: number
  completedTime?: number
  detail: SpotFill[]
}

const isSpotOrder = (value: unknown): value is SpotOrder => hasValues(value, 'orderId', 'symbol')
export const readSpotOrders = readPage((value) => (isSpotOrder(value) ? value : undefined))

export interface SpotFill {
  price: DecimalValue
  amount: DecimalValue
  time: number
  deductionFee?: DecimalValue
}

export interface ReversalPreview {
  /** Side of the new position. */
  direction: Side
  leverage: DecimalValue
  price: DecimalValue
  marketPrice: DecimalValue
  volume: DecimalValue
  amount: DecimalValue
  pattern: MarginMode
}

/** The content of a shared picture of a position. */
export interface ShareCard {
  symbol: Pair
  direction: Side
  leverage: DecimalValue
  close?: 'IS_TRUE'
  /** In percent. */
  profitRate: DecimalValue
  profit: DecimalValue
  openPrice: DecimalValue
  /** The closing price, or the latest one. */
  price: DecimalValue
  promotionCode: string
}
