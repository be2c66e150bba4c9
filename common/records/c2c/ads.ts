import type { Figure } from '../wallets'
import type { PayGroup, PayType } from './payees'
import { type Direction, otherSide, sideOf, type TradeSide } from './sides'

interface AdTerms {
  advertiseNo: string
  coinUnit: string
  frenchCurrency: string
  /** Fixed, floating. */
  priceType: 1 | 2
  /** Of one coin, in `frenchCurrency`. */
  coinPrice: Figure
  /** Above or below the coin's price, as a fraction. */
  floatRate?: Figure
  /** Coins: of the whole ad, still open, tied in running orders. */
  orderAmount: Figure
  remainAmount: Figure
  tradeAmount: Figure
  /** What one order may cost, in `frenchCurrency`. */
  minLimit: Figure
  maxLimit: Figure
  /** The merchant's chosen accounts, joined by ",". */
  receiveIds: string
}

/** A merchant's ad as other members see it. */
interface Offered extends AdTerms {
  id: number
  /** Ways of paying that it takes, joined by ",". May repeat one. */
  payTypes?: string
  payInfos: { payType: PayType }[]
  /** Whose it is. */
  memberId: number
  merchantName: string
  /** 1: verified. */
  merchantType?: 0 | 1
  merchantLoginFlag?: boolean
  /** Completed trades, and which part of all that is, as a fraction. */
  transactionCount: number
  transactionRate: Figure
  /** May the viewer trade on it? And why not? */
  tradeEnable?: boolean
  disableReason?: string
  /** So long a buyer has to pay, in ms. */
  orderPayTime?: number
  /** The merchant's own conditions. */
  remark?: string
}

/** `advertiseDirection` is the merchant's side, `appAdvertiseDirection` the viewer's. */
export type AnsweredAd = Offered & { advertiseDirection: Direction; appAdvertiseDirection?: Direction }
export type Ad = Offered & { side: TradeSide }

/** An ad of another member, with what the viewer would do on it. */
export const readAd = ({ advertiseDirection, appAdvertiseDirection, ...ad }: AnsweredAd): Ad => ({
  ...ad,
  side:
    appAdvertiseDirection === undefined
      ? otherSide(sideOf(advertiseDirection))
      : sideOf(appAdvertiseDirection),
})

/** The member's own ad as he has placed it. */
interface Placed extends AdTerms {
  /** Nothing where all of its accounts are gone. */
  ctcPayTypeList?: PayGroup[]
  /** Is it on the market? */
  advertiseStatus: boolean
  /** One on the market that takes no orders is paused. */
  advertiseTradeStatus: boolean
  handicapFlag: boolean
  /** In minutes. */
  payTimeOutTime?: number
  registerDayLimit?: number
  tradeCountLimit?: number
  remark?: string
  createTime: number
  /** Coins that it has traded. */
  transactionAmount?: Figure
  /** Of the whole ad and of the traded part, in `frenchCurrency`. */
  orderConvertAmount?: Figure
  useConvertAmount?: Figure
}

export type AnsweredOwnAd = Placed & { advertiseDirection: Direction }
export type OwnAd = Placed & { side: TradeSide }

export const readOwnAd = ({ advertiseDirection, ...ad }: AnsweredOwnAd): OwnAd => ({
  ...ad,
  side: sideOf(advertiseDirection),
})

/** Between which bounds the exchange takes an ad. */
export interface AdBounds {
  coinSelectVOS: {
    unit: string
    /** What a coin costs elsewhere, in `frenchCurrency`. */
    cnyRate: Figure
    minAdvertiseAmount: Figure
    /** What the member has of it. */
    exchangeBalance: Figure
    /** The best price of all ads on that side. */
    lowestAdvertisePrice: Figure
  }[]
  frenchCurrencyVOS: {
    name: string
    minOrderFrenchCurrencyAmount: Figure
    maxOrderFrenchCurrencyAmount: Figure
  }[]
  /** Fractions. */
  priceTypeSelectVOS: { type: 1 | 2; typeName: string; minFloatRate: Figure; maxFloatRate: Figure }[]
}
