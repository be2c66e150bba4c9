/*
 * Describes the requests for bank cards, purchases and sales, with reads sent as forms too. `buy`
 * declares the `otcOrderNo` that `purchase` and `endPurchaseAppeal` take, so one leads to the
 * others. `sell` declares no such result; the requests for a single sale need a number all the
 * same.
 */
import { form } from './endpoint'

/** Coins for a currency, bought from and sold to the exchange's partners. */
export const otc = {
  addBankCard: form<{
    bankCardNo: string
    bankName: string
    /**
     * The type demands none of the three codes, so the caller decides which to send.
     */
    emailCode?: string
    googleCode?: string
    mobileCode?: string
  }>('/otc/bank/bank-add'),
  sendBankCardCode: form<{ type: number | string }>('/uc/mobile/bind-bank/code'),
  bankCard: form('/otc/bank/bank-detail'),

  coinPrice: form('/otc/buy/coin/coin-price'),
  buy: form<Wish, { otcOrderNo: string }>('/otc/buy/coin/optional-buy'),
  sell: form<Wish>('/otc/sell/coin/fast-sell'),

  purchases: form<OrderList>('/otc/buy/coin/order-list'),
  purchase: form<OfOrder>('/otc/buy/coin/order-detail'),
  endPurchaseAppeal: form<OfOrder>('/otc/buy/coin/cancel-appeal'),
  sales: form<OrderList>('/otc/sell/coin/order-list'),
  sale: form<OfOrder>('/otc/sell/coin/order-detail'),
  endSaleAppeal: form<OfOrder>('/otc/sell/coin/cancel-appeal'),
  /** The money for a sale has come. */
  confirmSale: form<OfOrder>('/otc/sell/coin/confirm-arrive'),
}

interface Wish {
  coinUnit: string
  legalUnit: string
  payAmount: string
}

interface OfOrder {
  otcOrderNo: string
}

interface OrderList {
  pageNo?: number
  pageSize?: number
  tradeStatus?: number | string
}
