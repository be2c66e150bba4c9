import type { Figure } from '../wallets'
import type { PayType } from './payees'
import { type Direction, isSameMember, otherSide, sideOf, type TradeRole, type TradeSide } from './sides'

export const tradeStatus = {
  unpaid: 1,
  paid: 2,
  appealed: 3,
  cancelled: 4,
  expired: 5,
  completed: 6,
} as const
export type TradeStatus = (typeof tradeStatus)[keyof typeof tradeStatus]

/** Nothing happens in such an order any more. Of a status that it doesn't know the app can't say so. */
export const isOver = (status: TradeStatus): boolean =>
  status >= tradeStatus.cancelled && status <= tradeStatus.completed

interface Deal {
  otcOrderNo: string
  orderStatus: TradeStatus
  coinUnit: string
  frenchCurrency: string
  tradePrice: Figure
  /** Coins, and what they cost together. */
  tradeAmount: Figure
  convertAmount: Figure
  createTime: number
  /** Until when the buyer is to pay. */
  timeOutTime: number
  /** Who was at fault by the verdict: the buyer, the seller, nobody. 0: there is none. */
  appealResult?: 0 | 1 | 2 | 3
}

interface ListedDeal extends Deal {
  id: number
  merchantName: string
  /** The taker's. */
  tradeRealName: string
}

export type AnsweredListedTrade = ListedDeal & { direction: Direction }
/** An order in a list. */
export type ListedTrade = ListedDeal & { side: TradeSide; role: TradeRole }

/** One list holds what the member has taken, the other what was taken on his ads. */
export const readListedTrade = (
  { direction, ...trade }: AnsweredListedTrade,
  role: TradeRole,
): ListedTrade => ({ ...trade, role, side: viewerSide(direction, role) })

interface WholeDeal extends Deal {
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
  /** Where the merchant is paid, when he sells. */
  merchantPayType?: PayType
  merchantPayAccountNo?: string
  merchantPayBankName?: string
  merchantQrCodeUrl?: string
  /** Where the taker is paid, when he sells. */
  tradePayType?: PayType
  tradePayAccountNo?: string
  tradePayBankName?: string
  tradeQrCodeUrl?: string
  qrCodeRealName?: string
  qrCodeRemark?: string
  /** By when the seller is expected to release the coins. */
  releaseTimeOutTime?: number
  confirmPayTime?: number
  releaseTime?: number
  cancelTime?: number
  /** A picture of the payment. */
  transferImages?: string
  cancelReason?: string
  /** 1: it went through an appeal. */
  appealFlag?: 0 | 1
  /** By the verdict the coins went to the buyer, or back to the seller. */
  assetResult?: 0 | 1 | 2
  arbitrationResultDesc?: string
}

export type AnsweredTrade = WholeDeal & { direction: Direction }
/** An order between two members, as one of them sees it. */
export type Trade = WholeDeal & { side: TradeSide; role: TradeRole }

export function readTrade({ direction, ...trade }: AnsweredTrade, viewer: number | string): Trade {
  const role = isSameMember(trade.merchantMemberId, viewer) ? 'merchant' : 'taker'
  return { ...trade, role, side: viewerSide(direction, role) }
}

const viewerSide = (direction: Direction, role: TradeRole): TradeSide =>
  role === 'taker' ? sideOf(direction) : otherSide(sideOf(direction))
