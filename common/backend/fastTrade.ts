import type { PayType } from '../records/c2c/paymentMethods'
import type { Direction } from '../records/c2c/sides'
import { listParser } from '../records/lists'
import type { DecimalValue } from '../records/wallets'
import { form, get } from './endpoint'

/** Buying and selling at the best price of all ads, without choosing one. It ends in an order between two members. */
export const fastTrade = {
  /** In CNY for one coin. */
  rates: get<object, Record<`${'usdt' | 'dive'}-${'buy' | 'sell'}-rate`, DecimalValue>>(
    '/otc/ctc-fast/otc-usdt-rate',
  ),
  /** In CNY. */
  limits: get<{ coinUnit: string }, Record<'buy-min-limit' | 'sell-min-limit', DecimalValue>>(
    '/otc/ctc-fast/otc-amount-limit',
  ),
  /** Only the first one counts. */
  currencies: get<object, FastCurrency[]>('/otc/ctc-fast/french-currency-select', {
    parse: listParser('maxOrderFrenchCurrencyAmount'),
  }),
  offers: get<Wish & { advertiseDirection: Direction }, FastOffer[]>('/otc/ctc-fast/pay-info-list', {
    parse: listParser('payType'),
  }),
  buy: form<
    Wish & {
      advertiseDirection: 0
      payType: PayType
      payTypeName: string
      payAccountNo?: string
      /** Spelt so. */
      receivedId?: number | string
    },
    { orderNo: string }
  >('/otc/ctc-fast/buy-order/add', { tracking: 'repeatable' }),
  sell: form<
    Wish & { advertiseDirection: 1; payType: PayType; payAccountNo?: string; receiveId: number | string },
    { orderNo: string }
  >('/otc/ctc-fast/sell-order/add', { tracking: 'repeatable' }),
}

interface Wish {
  amount: string
  /** Of coins, or of the currency. */
  amountType: 1 | 2
  coinUnit: string
}

export interface FastCurrency {
  minOrderFrenchCurrencyAmount: DecimalValue
  maxOrderFrenchCurrencyAmount: DecimalValue
}

/** The best ad for one way of paying. */
export interface FastOffer {
  payType: PayType
  payTypeName: string
  bestPrice?: DecimalValue
  /** The exchange recommends it. */
  isOptimal: boolean
  /** One of the exchange's partners trades instead of a member. */
  isChipPay: boolean
}
