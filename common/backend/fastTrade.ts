import type { PayType } from '../records/c2c/paymentMethods'
import type { Direction } from '../records/c2c/sides'
import { listParser } from '../records/lists'
import type { DecimalValue } from '../records/wallets'
import { form, get } from './endpoint'

/** C2C orders at the best price of all ads, which the exchange chooses. */
export const fastTrade = {
  /** Prices of one coin in CNY. */
  rates: get<object, Record<`${'usdt' | 'dive'}-${'buy' | 'sell'}-rate`, DecimalValue>>(
    '/otc/ctc-fast/otc-usdt-rate',
  ),
  /** In CNY. */
  limits: get<{ coinUnit: string }, Record<'buy-min-limit' | 'sell-min-limit', DecimalValue>>(
    '/otc/ctc-fast/otc-amount-limit',
  ),
  /** Only the first one is used. */
  currencies: get<object, FastCurrency[]>('/otc/ctc-fast/french-currency-select', {
    parse: listParser('maxOrderFrenchCurrencyAmount'),
  }),
  offers: get<FastAmount & { advertiseDirection: Direction }, FastOffer[]>('/otc/ctc-fast/pay-info-list', {
    parse: listParser('payType'),
  }),
  buy: form<
    FastAmount & {
      advertiseDirection: 0
      payType: PayType
      payTypeName: string
      payAccountNo?: string
      /** The back end spells it differently for a sale. */
      receivedId?: number | string
    },
    { orderNo: string }
  >('/otc/ctc-fast/buy-order/add', { tracking: 'repeatable' }),
  sell: form<
    FastAmount & {
      advertiseDirection: 1
      payType: PayType
      payAccountNo?: string
      receiveId: number | string
    },
    { orderNo: string }
  >('/otc/ctc-fast/sell-order/add', { tracking: 'repeatable' }),
}

interface FastAmount {
  amount: string
  /** 1: `amount` is in coins, 2: in the currency. */
  amountType: 1 | 2
  coinUnit: string
}

export interface FastCurrency {
  minOrderFrenchCurrencyAmount: DecimalValue
  maxOrderFrenchCurrencyAmount: DecimalValue
}

export interface FastOffer {
  payType: PayType
  payTypeName: string
  bestPrice?: DecimalValue
  /** Recommended by the exchange. */
  isOptimal: boolean
  /** The other side is a partner of the exchange. */
  isChipPay: boolean
}
