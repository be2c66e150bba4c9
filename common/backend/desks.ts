/*
 * Describes the requests for trading coins against currencies with the exchange itself and with
 * its partners, and for the member's bank card. `buy` and `sell` create an order and return its
 * number, which the reads and the later steps then take. Creating is `repeatable`, since the user
 * may want the same deal again, while steps such as a cancellation or a confirmed receipt are
 * `once`. Replies about orders, terms and cards pass a parser before the caller gets them.
 */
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

/** Buying from and selling to the exchange itself. */
export const houseDesk = {
  terms: queryForm<object, HouseTerms>('/otc/ctcOrder/ctc-config', {
    parse: listsParser({ coinList: ['unit'], legalList: ['unit'] }),
  }),
  card: queryForm<object, DeskCard>('/otc/ctcOrder/user-bank', { parse: readCard }),
  buy: form<HouseDeal, { id: number | string }>('/otc/ctcOrder/buy', { tracking: 'repeatable' }),
  sell: form<HouseDeal & { bankId: number | string }, { id: number | string }>('/otc/ctcOrder/sell', {
    tracking: 'repeatable',
  }),

  order: queryForm<HouseOrderId, HouseOrder>('/otc/ctcOrder/order-details', { parse: readHouseOrder }),
  /** `img` shows the payment. */
  declarePaid: form<HouseOrderId & { img: string }>('/otc/ctcOrder/buy-confirm', { tracking: 'once' }),
  cancel: form<HouseOrderId>('/otc/ctcOrder/buyOrder-cancel', { tracking: 'once' }),
  confirmReceipt: form<HouseOrderId>('/otc/ctcOrder/sell-confirm', { tracking: 'once' }),
  purchases: orderList<HouseOrder, { status?: number }>('/otc/ctcOrder/history-buy', 'id'),
  sales: orderList<HouseOrder, { status?: number }>('/otc/ctcOrder/history-sell', 'id'),
}

/** Buying from and selling to the exchange's partners. */
export const partnerDesk = {
  terms: queryForm<object, PartnerTerms>('/otc/buy/coin/coin-price', {
    parse: listsParser({ coinList: ['unit'], legalList: ['legalUnit'] }),
  }),
  /** `payAmount` is in the currency. The member pays the partner at `link`. */
  buy: form<PartnerDeal, { otcOrderNo: string; link: string }>('/otc/buy/coin/optional-buy', {
    tracking: 'repeatable',
  }),
  /** `payAmount` is in coins. */
  sell: form<PartnerDeal, { otcOrderNo: string }>('/otc/sell/coin/fast-sell', { tracking: 'repeatable' }),

  purchase: queryForm<PartnerOrderId, PartnerOrder>('/otc/buy/coin/order-detail', {
    parse: readPartnerOrder,
  }),
  sale: queryForm<PartnerOrderId, PartnerOrder>('/otc/sell/coin/order-detail', { parse: readPartnerOrder }),
  endPurchaseAppeal: form<PartnerOrderId>('/otc/buy/coin/cancel-appeal', { tracking: 'once' }),
  endSaleAppeal: form<PartnerOrderId>('/otc/sell/coin/cancel-appeal', { tracking: 'once' }),
  confirmReceipt: form<PartnerOrderId>('/otc/sell/coin/confirm-arrive', { tracking: 'once' }),
  purchases: orderList<PartnerOrder, { tradeStatus?: number }>('/otc/buy/coin/order-list', 'otcOrderNo'),
  sales: orderList<PartnerOrder, { tradeStatus?: number }>('/otc/sell/coin/order-list', 'otcOrderNo'),
}

/** The bank card that receives the partners' payments. */
export const deskCard = {
  card: queryForm<object, DeskCard>('/otc/bank/bank-detail', { parse: readCard }),
  /** 1: by mail, 2: by SMS. */
  sendCode: form<{ type: 1 | 2 }>('/uc/mobile/bind-bank/code'),
  /** One of the codes is enough. */
  save: form<{
    /**
     * All three codes are optional to the compiler, so the caller has to make sure that one is
     * given.
     */
    bankCardNo: string
    bankName: string
    emailCode?: string
    googleCode?: string
    mobileCode?: string
  }>('/otc/bank/bank-add', { tracking: 'lastWins' }),
}

/**
 * Amounts are texts because a number would lose digits: '0.10' would become 0.1.
 */
interface HouseDeal {
  coinAmount: string
  coinUnit: string
  legalAmount: string
  legalUnit: string
}

/**
 * The unit of `payAmount` depends on the endpoint. With `coinUnit` 'BTC' and `legalUnit` 'EUR',
 * '100' means 100 euros in `buy` but 100 bitcoins in `sell`.
 */
interface PartnerDeal {
  coinUnit: string
  legalUnit: string
  payAmount: string
}

/**
 * The same number that `buy` and `sell` return as `id`; only its name differs in requests.
 */
interface HouseOrderId {
  orderId: number | string
}

interface PartnerOrderId {
  otcOrderNo: string
}

/**
 * Builds a paged list whose rows must have the field `id` names. It has to stay a function
 * declaration, because the desks above call it while the module loads. The cast hides the computed
 * row type from the compiler; `keyof Order` still keeps a wrong field name out.
 */
function orderList<Order extends object, Filter>(path: string, id: keyof Order & string) {
  return queryForm<{ pageNo?: number; pageSize?: number } & Filter, { records: Order[]; total: number }>(
    path,
    {
      defaults: {},
      parse: listsParser({ records: [id] } as object),
    },
  )
}
