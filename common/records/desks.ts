import { hasValues, isFields } from './json'
import type { Figure } from './wallets'

/** The card to which a desk pays the money of a sale. Without one its number is missing or empty. */
export interface DeskCard {
  id?: number | string
  bankCardNo?: string
  bankName?: string
  /** Whose card it is. */
  realName?: string
}

interface TradedCoin {
  unit: string
  name?: string
  nameCn?: string
  imgUrl?: string
  /** Of one coin, in the desk's currency: for a member who buys, and for one who sells. */
  buyPrice: Figure
  sellPrice: Figure
  /** Decimals of its amounts. */
  quantityScale: number
  /** Fractions. */
  buyFeeRate?: Figure
  sellFeeRate?: Figure
}

/** What the exchange itself buys and sells, and for how much. */
export interface HouseTerms {
  bankInfo?: DeskCard
  coinList: TradedCoin[]
  legalList: {
    unit: string
    legalUnit?: string
    imgUrl?: string
    /** Of one order, in the currency. */
    minBuy: Figure
    maxBuy: Figure
    minSell: Figure
    maxSell: Figure
    quantityScale: number
  }[]
  /** May members buy, and sell? */
  ctcBuyEnable: boolean
  ctcSellEnable: boolean
}

/** The same of its partners: companies that members pay on pages of their own. */
export interface PartnerTerms {
  bankInfo?: DeskCard
  coinList: (TradedCoin & {
    /** Of one sale, in the coin. */
    minCoinAmount: Figure
    maxCoinAmount: Figure
  })[]
  legalList: {
    legalUnit: string
    legalName?: string
    name?: string
    nameCn?: string
    imgUrl?: string
    /** Of one purchase, in the currency; and as they are shown. */
    payMinCny: Figure
    payMaxCny: Figure
    payMinCnyStr: string
    payMaxCnyStr: string
  }[]
}

/** `REJECT` is known of sales only. */
export type HouseStatus = 'UNPAID' | 'PAID' | 'COMPLETED' | 'CANCELED' | 'REJECT'

/** A member's order with the exchange itself. */
export interface HouseOrder {
  id: number | string
  orderSn: string
  /** 0: he buys. */
  direction: 0 | 1
  status: HouseStatus
  unit: string
  unitImg?: string
  legalUnit: string
  amount: Figure
  /** Of one coin, and of all together. */
  price: Figure
  money: Figure
  /** How the money goes, in words. `byBankCard` marks the one way that has an account to show. */
  payMode?: string
  /** The account that is paid: the exchange's in a purchase, the member's own in a sale. */
  bank?: string
  cardNo?: string
  realName?: string
  /** Who acts for the exchange. */
  acceptorName?: string
  /** Of an order that was cancelled or refused. */
  cancelReason?: string
  /** "2024-03-05 14:07:09", nobody knows in which zone. */
  createTime?: number
  /** Seconds after that: by then the member pays, the exchange pays, the member says that the money has come. */
  buyUnpayTimeout?: number
  sellUnpayTimeout?: number
  sellConfirmTimeout?: number
}

/** So `payMode` says it in every language. */
export const byBankCard = '银行卡'

export const partnerStatus = {
  failed: 0,
  done: 1,
  /** A purchase waits for the member's money, a sale for his word that the money has come. */
  waitsForMember: 2,
  /** A sale waits for the partner's money. */
  waitsForPartner: 3,
  /** The coins of a sale are back. */
  returned: 4,
  appealed: 5,
} as const
export type PartnerStatus = (typeof partnerStatus)[keyof typeof partnerStatus]

/** A member's order with one of the partners. Texts that end in `Str` are shown as they come. */
export interface PartnerOrder {
  otcOrderNo: string
  tradeStatus: PartnerStatus
  /** Why it failed, or a note. */
  remark?: string
  coinUnit: string
  legalUnit: string
  orderTime?: number
  /** As it was placed, and as it was settled. */
  unitPriceStr?: string
  arriveUnitPriceStr?: string
  coinAmountStr?: string
  arriveCoinAmountStr?: string
  legalAmountStr?: string
  arriveLegalAmountStr?: string
  /** In the coin. */
  feeStr?: string
  /** Of a sale: any value means a bank card, and which one. */
  payChannel?: string
  payCardNo?: string
  /** Of a purchase: where the member pays the partner. */
  payLink?: string
}

/** An order without its number is none. */
export const readHouseOrder = (given: unknown): HouseOrder | undefined =>
  hasValues(given, 'id', 'orderSn') ? (given as unknown as HouseOrder) : undefined

export const readPartnerOrder = (given: unknown): PartnerOrder | undefined =>
  hasValues(given, 'otcOrderNo') ? (given as unknown as PartnerOrder) : undefined

/** A member without a card may have no record of one. */
export const readCard = (given: unknown): DeskCard => (isFields(given) ? (given as DeskCard) : {})
