import { form } from './endpoint'

/** Merchant orders that a member pays in the app. */
export const payments = {
  sendCode: form<{ orderNo: string }>('/uc/pay/code'),
  confirm: form<{ orderNo: string; code: string }>('/uc/pay/confirmPay'),
}
