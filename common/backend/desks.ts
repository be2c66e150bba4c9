import {
  type DeskCard,
  type HouseOrder,
  type HouseTerms,
  type PartnerOrder,
  type PartnerTerms,
  readCard,
  readHouseOrder,
  readPartnerOrder,
} from '../records/desks'
import { listsParser } from '../records/lists'
import { queryForm, form } from './endpoint'

/** Coins for a currency, bought from and sold to the exchange itself. */
export const houseDesk = {
  terms: queryForm<object, HouseTerms>('/otc/ctcOrder/ctc-config', {
    parse: listsParser({ coinList: ['unit'], legalList: ['unit'] }),
  }),
  card: queryForm<object, DeskCard>('/otc/ctcOrder/user-bank', { parse: readCard }),
  buy: form<HouseDeal, { id: number | string }>('/otc/ctcOrder/buy', { tracking: 'repeatable' }),
  sell: form<HouseDeal & { bankId: number | string }, { id: number | string }>('/otc/ctcOrder/sell', {
    tracking: 'repeatable',
  }),

  order: queryForm<OfHouseOrder, HouseOrder>('/otc/ctcOrder/order-details', { parse: readHouseOrder }),
  /** The member has paid, and shows a picture of it. */
  declarePaid: form<OfHouseOrder & { img: string }>('/otc/ctcOrder/buy-confirm', { tracking: 'once' }),
  cancel: form<OfHouseOrder>('/otc/ctcOrder/buyOrder-cancel', { tracking: 'once' }),
  /** The money for a sale has come. */
  confirmReceipt: form<OfHouseOrder>('/otc/ctcOrder/sell-confirm', { tracking: 'once' }),
  purchases: orderList<HouseOrder, { status?: number }>('/otc/ctcOrder/history-buy', 'id'),
  sales: orderList<HouseOrder, { status?: number }>('/otc/ctcOrder/history-sell', 'id'),
}

/** The same with the exchange's partners. */
export const partnerDesk = {
  terms: queryForm<object, PartnerTerms>('/otc/buy/coin/coin-price', {
    parse: listsParser({ coinList: ['unit'], legalList: ['legalUnit'] }),
  }),
  /** For so much money. At `link` the member pays the partner. */
  buy: form<PartnerDeal, { otcOrderNo: string; link: string }>('/otc/buy/coin/optional-buy', {
    tracking: 'repeatable',
  }),
  /** So many coins. */
  sell: form<PartnerDeal, { otcOrderNo: string }>('/otc/sell/coin/fast-sell', { tracking: 'repeatable' }),

  purchase: queryForm<OfPartnerOrder, PartnerOrder>('/otc/buy/coin/order-detail', {
    parse: readPartnerOrder,
  }),
  sale: queryForm<OfPartnerOrder, PartnerOrder>('/otc/sell/coin/order-detail', { parse: readPartnerOrder }),
  endPurchaseAppeal: form<OfPartnerOrder>('/otc/buy/coin/cancel-appeal', { tracking: 'once' }),
  endSaleAppeal: form<OfPartnerOrder>('/otc/sell/coin/cancel-appeal', { tracking: 'once' }),
  /** The money for a sale has come. */
  confirmReceipt: form<OfPartnerOrder>('/otc/sell/coin/confirm-arrive', { tracking: 'once' }),
  purchases: orderList<PartnerOrder, { tradeStatus?: number }>('/otc/buy/coin/order-list', 'otcOrderNo'),
  sales: orderList<PartnerOrder, { tradeStatus?: number }>('/otc/sell/coin/order-list', 'otcOrderNo'),
}

/** The card to which the partners pay. */
export const deskCard = {
  card: queryForm<object, DeskCard>('/otc/bank/bank-detail', { parse: readCard }),
  /** By mail, by phone. */
  sendCode: form<{ type: 1 | 2 }>('/uc/mobile/bind-bank/code'),
  /** For one right code, wherever it comes from. */
  save: form<{
    bankCardNo: string
    bankName: string
    emailCode?: string
    googleCode?: string
    mobileCode?: string
  }>('/otc/bank/bank-add', { tracking: 'lastWins' }),
}

interface HouseDeal {
  coinAmount: string
  coinUnit: string
  legalAmount: string
  legalUnit: string
}

interface PartnerDeal {
  coinUnit: string
  legalUnit: string
  payAmount: string
}

interface OfHouseOrder {
  orderId: number | string
}

interface OfPartnerOrder {
  otcOrderNo: string
}

function orderList<Order extends object, Filter>(path: string, id: keyof Order & string) {
  return queryForm<{ pageNo?: number; pageSize?: number } & Filter, { records: Order[]; total: number }>(
    path,
    {
      defaults: {},
      parse: listsParser({ records: [id] } as object),
    },
  )
}
