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
import { readLists } from '../records/lists'
import { ask, form, ordering, reading, replacing, single } from './endpoint'

/** Coins for a currency, bought from and sold to the exchange itself. */
export const houseDesk = {
  terms: reading(
    ask<object, HouseTerms>('/otc/ctcOrder/ctc-config'),
    readLists({ coinList: ['unit'], legalList: ['unit'] }),
  ),
  card: reading(ask<object, DeskCard>('/otc/ctcOrder/user-bank'), readCard),
  buy: ordering(form<HouseDeal, { id: number | string }>('/otc/ctcOrder/buy')),
  sell: ordering(
    form<HouseDeal & { bankId: number | string }, { id: number | string }>('/otc/ctcOrder/sell'),
  ),

  order: reading(ask<OfHouseOrder, HouseOrder>('/otc/ctcOrder/order-details'), readHouseOrder),
  /** The member has paid, and shows a picture of it. */
  declarePaid: single(form<OfHouseOrder & { img: string }>('/otc/ctcOrder/buy-confirm')),
  cancel: single(form<OfHouseOrder>('/otc/ctcOrder/buyOrder-cancel')),
  /** The money for a sale has come. */
  confirmReceipt: single(form<OfHouseOrder>('/otc/ctcOrder/sell-confirm')),
  purchases: orderList<HouseOrder, { status?: number }>('/otc/ctcOrder/history-buy', 'id'),
  sales: orderList<HouseOrder, { status?: number }>('/otc/ctcOrder/history-sell', 'id'),
}

/** The same with the exchange's partners. */
export const partnerDesk = {
  terms: reading(
    ask<object, PartnerTerms>('/otc/buy/coin/coin-price'),
    readLists({ coinList: ['unit'], legalList: ['legalUnit'] }),
  ),
  /** For so much money. At `link` the member pays the partner. */
  buy: ordering(form<PartnerDeal, { otcOrderNo: string; link: string }>('/otc/buy/coin/optional-buy')),
  /** So many coins. */
  sell: ordering(form<PartnerDeal, { otcOrderNo: string }>('/otc/sell/coin/fast-sell')),

  purchase: reading(ask<OfPartnerOrder, PartnerOrder>('/otc/buy/coin/order-detail'), readPartnerOrder),
  sale: reading(ask<OfPartnerOrder, PartnerOrder>('/otc/sell/coin/order-detail'), readPartnerOrder),
  endPurchaseAppeal: single(form<OfPartnerOrder>('/otc/buy/coin/cancel-appeal')),
  endSaleAppeal: single(form<OfPartnerOrder>('/otc/sell/coin/cancel-appeal')),
  /** The money for a sale has come. */
  confirmReceipt: single(form<OfPartnerOrder>('/otc/sell/coin/confirm-arrive')),
  purchases: orderList<PartnerOrder, { tradeStatus?: number }>('/otc/buy/coin/order-list', 'otcOrderNo'),
  sales: orderList<PartnerOrder, { tradeStatus?: number }>('/otc/sell/coin/order-list', 'otcOrderNo'),
}

/** The card to which the partners pay. */
export const deskCard = {
  card: reading(ask<object, DeskCard>('/otc/bank/bank-detail'), readCard),
  /** By mail, by phone. */
  sendCode: form<{ type: 1 | 2 }>('/uc/mobile/bind-bank/code'),
  /** For one right code, wherever it comes from. */
  save: replacing(
    form<{
      bankCardNo: string
      bankName: string
      emailCode?: string
      googleCode?: string
      mobileCode?: string
    }>('/otc/bank/bank-add'),
  ),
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
  return reading(
    ask<{ pageNo?: number; pageSize?: number } & Filter, { records: Order[]; total: number }>(path, {}),
    // The compiler can't see through the name of a field that is still open.
    readLists({ records: [id] } as object),
  )
}
