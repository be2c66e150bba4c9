import type { DecimalValue } from '../wallets'
import type { PayTypeOption, PayType } from './paymentMethods'
import { type Direction, otherSide, parseSide, type TradeSide } from './sides'

interface CommonAdFields {
  advertiseNo: string
  coinUnit: string
  frenchCurrency: string
  /** Fixed, floating. */
  priceType: 1 | 2
  /** Of one coin, in `frenchCurrency`. */
  coinPrice: DecimalValue
  /** Above or below the coin's price, as a fraction. */
  floatRate?: DecimalValue
  /** In coins: the whole ad, what is left, and what open orders hold. */
  orderAmount: DecimalValue
  remainAmount: DecimalValue
  tradeAmount: DecimalValue
  /** The limits of one order, in `frenchCurrency`. */
  minLimit: DecimalValue
  maxLimit: DecimalValue
  /** Ids of the merchant's payment methods, joined by ",". */
  receiveIds: string
}

/** A merchant's ad as other members see it. */
interface AdFields extends CommonAdFields {
  id: number
  /** Accepted payment types, joined by ",". May contain duplicates. */
  payTypes?: string
  payInfos: { payType: PayType }[]
  /** The merchant. */
  memberId: number
  merchantName: string
  /** 1: verified. */
  merchantType?: 0 | 1
  merchantLoginFlag?: boolean
  /** The number of completed trades, and their fraction of all trades. */
  transactionCount: number
  transactionRate: DecimalValue
  /** Whether the user may accept the ad, and why not. */
  tradeEnable?: boolean
  disableReason?: string
  /** The time limit for the payment, in ms. */
  orderPayTime?: number
  /** The merchant's conditions. */
  remark?: string
}

/** `advertiseDirection` is the merchant's side, `appAdvertiseDirection` the user's. */
export type AdResponse = AdFields & { advertiseDirection: Direction; appAdvertiseDirection?: Direction }
export type Ad = AdFields & { side: TradeSide }

/** Converts an ad of another member. Its `side` is the user's. */
export const readAd = ({ advertiseDirection, appAdvertiseDirection, ...ad }: AdResponse): Ad => ({
  ...ad,
  side:
    appAdvertiseDirection === undefined
      ? otherSide(parseSide(advertiseDirection))
      : parseSide(appAdvertiseDirection),
})

interface OwnAdFields extends CommonAdFields {
  /** Missing if all its payment methods were deleted. */
  ctcPayTypeList?: PayTypeOption[]
  /** Whether it is on the market. */
  advertiseStatus: boolean
  /** False if the ad is paused: on the market, but without new orders. */
  advertiseTradeStatus: boolean
  handicapFlag: boolean
  /** In minutes. */
  payTimeOutTime?: number
  registerDayLimit?: number
  tradeCountLimit?: number
  remark?: string
  createTime: number
  /** Traded, in coins. */
  transactionAmount?: DecimalValue
  /** The value of the whole ad and of its traded part, in `frenchCurrency`. */
  orderConvertAmount?: DecimalValue
  useConvertAmount?: DecimalValue
}

export type OwnAdResponse = OwnAdFields & { advertiseDirection: Direction }
export type OwnAd = OwnAdFields & { side: TradeSide }

export const readOwnAd = ({ advertiseDirection, ...ad }: OwnAdResponse): OwnAd => ({
  ...ad,
  side: parseSide(advertiseDirection),
})

export interface AdBounds {
  coinSelectVOS: {
    unit: string
    /** The market price of one coin, in `frenchCurrency`. */
    cnyRate: DecimalValue
    minAdvertiseAmount: DecimalValue
    exchangeBalance: DecimalValue
    /** The best price of all ads on the same side. */
    lowestAdvertisePrice: DecimalValue
  }[]
  frenchCurrencyVOS: {
    name: string
    minOrderFrenchCurrencyAmount: DecimalValue
    maxOrderFrenchCurrencyAmount: DecimalValue
  }[]
  /** Fractions. */
  priceTypeSelectVOS: {
    type: 1 | 2
    typeName: string
    minFloatRate: DecimalValue
    maxFloatRate: DecimalValue
  }[]
}
