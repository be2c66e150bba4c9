import { hasValues, isRecord } from './json'
import type { DecimalValue } from './wallets'

/** The user's bank card for sales. `bankCardNo` is missing or empty if there is none. */
export interface DeskCard {
  id?: number | string
  bankCardNo?: string
  bankName?: string
  realName?: string
}

interface TradedCoin {
  unit: string
  name?: string
  nameCn?: string
  imgUrl?: string
  /** The prices of one coin for users who buy and sell, in the desk's currency. */
  buyPrice: DecimalValue
  sellPrice: DecimalValue
  /** Decimals of its amounts. */
  quantityScale: number
  /** Fractions. */
  buyFeeRate?: DecimalValue
  sellFeeRate?: DecimalValue
}

export interface HouseTerms {
  bankInfo?: DeskCard
  coinList: TradedCoin[]
  legalList: {
    unit: string
    legalUnit?: string
    imgUrl?: string
    /** Of one order, in the currency. */
    minBuy: DecimalValue
    maxBuy: DecimalValue
    minSell: DecimalValue
    maxSell: DecimalValue
    quantityScale: number
  }[]
  ctcBuyEnable: boolean
  ctcSellEnable: boolean
}

/** The coins, currencies and limits of partners: companies that users pay on their own websites. */
export interface PartnerTerms {
  bankInfo?: DeskCard
  coinList: (TradedCoin & {
    /** Of one sale, in the coin. */
    minCoinAmount: DecimalValue
    maxCoinAmount: DecimalValue
  })[]
  legalList: {
    legalUnit: string
    legalName?: string
    name?: string
    nameCn?: string
    imgUrl?: string
    /** The limits of one purchase in the currency, and their texts. */
    payMinCny: DecimalValue
    payMaxCny: DecimalValue
    payMinCnyStr: string
    payMaxCnyStr: string
  }[]
}

/** Only sales can have `REJECT`. */
export type HouseStatus = 'UNPAID' | 'PAID' | 'COMPLETED' | 'CANCELED' | 'REJECT'

export interface HouseOrder {
  id: number | string
  orderSn: string
  /** 0: a purchase. */
  direction: 0 | 1
  status: HouseStatus
  unit: string
  unitImg?: string
  legalUnit: string
  amount: DecimalValue
  /** The price of one coin, and of the whole order. */
  price: DecimalValue
  money: DecimalValue
  /** The payment method as text. Only with `byBankCard` there is an account to show. */
  payMode?: string
  /** The payee's account: the exchange's for a purchase, the user's for a sale. */
  bank?: string
  cardNo?: string
  realName?: string
  /** The exchange's agent. */
  acceptorName?: string
  cancelReason?: string
  /** "2024-03-05 14:07:09", without a time zone. */
  createTime?: number
  /** Time limits in seconds after that: for the user's payment, the exchange's payment, and the user's confirmation. */
  buyUnpayTimeout?: number
  sellUnpayTimeout?: number
  sellConfirmTimeout?: number
}

/** The value of `payMode` in every language. */
export const byBankCard = '银行卡'

export const partnerStatus = {
  failed: 0,
  done: 1,
  /** The user has to pay for a purchase, or to confirm the payment for a sale. */
  waitsForMember: 2,
  /** The partner has to pay for a sale. */
  waitsForPartner: 3,
  /** The coins of a sale were returned. */
  returned: 4,
  appealed: 5,
} as const
export type PartnerStatus = (typeof partnerStatus)[keyof typeof partnerStatus]

/** The user's order with a partner. Fields ending in `Str` are shown unchanged. */
export interface PartnerOrder {
  otcOrderNo: string
  tradeStatus: PartnerStatus
  /** The reason for a failure, or a note. */
  remark?: string
  coinUnit: string
  legalUnit: string
  orderTime?: number
  /** As ordered, and as settled. */
  unitPriceStr?: string
  arriveUnitPriceStr?: string
  coinAmountStr?: string
  arriveCoinAmountStr?: string
  legalAmountStr?: string
  arriveLegalAmountStr?: string
  /** In the coin. */
  feeStr?: string
  /** Of a sale: any value means a bank card. */
  payChannel?: string
  payCardNo?: string
  /** Of a purchase: the partner's payment page. */
  payLink?: string
}

export const readHouseOrder = (value: unknown): HouseOrder | undefined =>
  hasValues(value, 'id', 'orderSn') ? (value as unknown as HouseOrder) : undefined

export const readPartnerOrder = (value: unknown): PartnerOrder | undefined =>
  hasValues(value, 'otcOrderNo') ? (value as unknown as PartnerOrder) : undefined

/** The response may be empty if the user has no card. */
export const readCard = (value: unknown): DeskCard => (isRecord(value) ? (value as DeskCard) : {})
