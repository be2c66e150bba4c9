/*
 * Ties the pop-ups opened from home to their pages and, for the gift and the payment, to the type
 * of the data they take.
 */
import type { Gift } from '@common/runtime/bridge'
import type { PaymentOrder } from '@common/money/paymentCode'
import type { DecimalValue } from '@common/records/wallets'
import { popup } from '../views/popups'

/**
 * The scanned order with the balance, phone number and coin picture that `startPayment` adds.
 */
interface Payment extends PaymentOrder {
  balance: DecimalValue
  phone: string
  picture?: string
}

export const homePopups = {
  desks: popup('/pages/home/components/coin'),
  gift: popup<Gift>('/pages/activity/gift-dialog'),
  registered: popup('/pages/activity/register-dialog'),
  payment: popup<{ orderInfo: Payment }>('/pages/pay/payment', {
    eventName: 'payOne',
    entrance: 'slide-in-bottom',
  }),
  phoneNeeded: popup('/pages/pay/phone-verify', { eventName: 'payVerify' }),
}
