import { listParser } from '../records/lists'
import type { DecimalValue } from '../records/wallets'
import { queryForm, form, json } from './endpoint'

/** Merchant orders that a member pays in the app. */
export const payments = {
  /** The response may name what the order really asks for, and who is paid. */
  sendCode: form<{ orderNo: string }, Partial<PaymentTerms> | undefined>('/uc/pay/code'),
  confirm: form<{ orderNo: string; code: string }>('/uc/pay/confirmPay', {
    tracking: 'once',
    movesMoney: true,
  }),
}

/** Members pay somebody by his phone number; a merchant hands the money over. */
export const merchants = {
  all: queryForm<object, Merchant[]>('/uc/pay/merchant-list', { parse: listParser('id', 'merchantName') }),
  /** Would it be taken? Changes nothing. */
  check: json<MerchantPayment>('/uc/pay/merchant-transfer-check'),
  /** By mail, by phone. */
  sendCode: form<{ type: 1 | 2 }>('/uc/pay/transfer-code'),
  pay: json<
    MerchantPayment & { remark?: string; emailCode?: string; mobileCode?: string; googleCode?: string }
  >('/uc/pay/merchant-transfer', { tracking: 'repeatable', movesMoney: true }),
}

export interface PaymentTerms {
  coinSign: string
  amount: DecimalValue
  merchantName: string
}

export interface Merchant {
  id: number
  merchantName: string
}

export interface MerchantPayment {
  areaCode: string
  mobile: string
  merchantId: number
  coinSign: string
  amount: string
}
