import type { DecimalValue } from '../wallets'
import type { PayType } from './paymentMethods'
import { type Direction, isSameMember, otherSide, parseSide, type TradeRole, type TradeSide } from './sides'

export const tradeStatus = {
  unpaid: 1,
  paid: 2,
  appealed: 3,
  cancelled: 4,
  expired: 5,
  completed: 6,
} as const
export type TradeStatus = (typeof tradeStatus)[keyof typeof tradeStatus]

/** Unknown statuses count as open. */
export const isFinished = (status: TradeStatus): boolean =>
  status >= tradeStatus.cancelled && status <= tradeStatus.completed

interface CommonTradeFields {
  otcOrderNo: string
  orderStatus: TradeStatus
  coinUnit: string
  frenchCurrency: string
  tradePrice: DecimalValue
  /** The amount in coins, and its price. */
  tradeAmount: DecimalValue
  convertAmount: DecimalValue
  createTime: number
  /** The deadline for the payment. */
  timeOutTime: number
  /** Who was at fault. 0: not decided, 1: the buyer, 2: the seller, 3: neither. */
  appealResult?: 0 | 1 | 2 | 3
}

interface ListedTradeFields extends CommonTradeFields {
  id: number
  merchantName: string
  /** The taker's. */
  tradeRealName: string
}

export type ListedTradeResponse = ListedTradeFields & { direction: Direction }
export type ListedTrade = ListedTradeFields & { side: TradeSide; role: TradeRole }

/** Expects the role, because orders as a taker and as a merchant come in separate lists. */
export const readListedTrade = (
  { direction, ...trade }: ListedTradeResponse,
  role: TradeRole,
): ListedTrade => ({ ...trade, role, side: viewerSide(direction, role) })

interface TradeFields extends CommonTradeFields {
  advertiseNo: string
  advertiseId: number
  merchantMemberId: number
  tradeMemberId: number
  /** The names of both in the chat. */
  merchantUId: string
  tradeUId: string
  merchantName: string
  merchantRealName: string
  tradeKycName: string
  tradeRealName: string
  /** The merchant's payment method, if the merchant sells. */
  merchantPayType?: PayType
  merchantPayAccountNo?: string
  merchantPayBankName?: string
  merchantQrCodeUrl?: string
  /** The taker's payment method, if the taker sells. */
  tradePayType?: PayType
  tradePayAccountNo?: string
  tradePayBankName?: string
  tradeQrCodeUrl?: string
  qrCodeRealName?: string
  qrCodeRemark?: string
  /** The deadline for releasing the coins. */
  releaseTimeOutTime?: number
  confirmPayTime?: number
  releaseTime?: number
  cancelTime?: number
  transferImages?: string
  cancelReason?: string
  /** 1: there was an appeal. */
  appealFlag?: 0 | 1
  /** 1: the decision gave the coins to the buyer, 2: back to the seller. */
  assetResult?: 0 | 1 | 2
  arbitrationResultDesc?: string
}

export type TradeResponse = TradeFields & { direction: Direction }
/** `side` and `role` are the user's. */
export type Trade = TradeFields & { side: TradeSide; role: TradeRole }

export function readTrade({ direction, ...trade }: TradeResponse, user: number | string): Trade {
  const role = isSameMember(trade.merchantMemberId, user) ? 'merchant' : 'taker'
  return { ...trade, role, side: viewerSide(direction, role) }
}

const viewerSide = (direction: Direction, role: TradeRole): TradeSide =>
  role === 'taker' ? parseSide(direction) : otherSide(parseSide(direction))

export interface TraderProfile {
  nickName?: string
  /** Of a new nickname. 1: in review, 2: rejected. */
  auditStatus?: number
  auditMsg?: string
  /** Whether the user has seen the rejection. */
  read?: boolean
  transactionCount: number
  transactionRate: DecimalValue
}
