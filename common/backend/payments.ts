import { listParser } from '../records/lists'
import type { DecimalValue } from '../records/wallets'
import { queryForm, form, json } from './endpoint'

/** Paying the order of a merchant, whose payment code the member has scanned. */
export const payments = {
  /** The response may correct the terms that the payment code contains. */
  sendCode: form<{ orderNo: string }, Partial<PaymentTerms> | undefined>('/uc/pay/code'),
  confirm: form<{ orderNo: string; code: string }>('/uc/pay/confirmPay', {
    tracking: 'once',
    movesMoney: true,
  }),
}

/** Payments to a phone number, paid out by a merchant. */
export const merchants = {
  all: queryForm<object, Merchant[]>('/uc/pay/merchant-list', { parse: listParser('id', 'merchantName') }),
  /** Only checks whether the payment would be accepted. */
  check: json<MerchantPayment>('/uc/pay/merchant-transfer-check'),
  /** 1: by mail, 2: by SMS. */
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
