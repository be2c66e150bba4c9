/*
 * Validates the form for paying a merchant and turns it into the request.
 */
import type { MerchantPayment } from '@common/backend/payments'
import { parseTypedAmount } from '@common/numbers/decimal'
import type { WebTextKey } from '@common/texts/web'

/** The only coin that merchants accept. */
export const coin = 'DIVE'

export interface PaymentForm {
  areaCode: string
  mobile: string
  amount: string
  merchant?: number
}

/**
 * Returns only the first problem, in the order number, amount, merchant; undefined means that the
 * form can be sent.
 */
export function problemWith({ mobile, amount, merchant }: PaymentForm): WebTextKey | undefined {
  if (!mobile) return 'speedExchange.plsInputRecive'
  // Covers unreadable text as well as zero, because a missing result also fails this test.
  if (!parseTypedAmount(amount)?.greaterThan(0)) return 'speedExchange.plsInputAmount'
  return merchant === undefined ? 'speedExchange.plsSelectMerchant' : undefined
}

/**
 * Doesn't validate: a missing merchant becomes 0 and an unreadable amount becomes empty text, so
 * problemWith has to pass first.
 */
export const paymentOf = ({ areaCode, mobile, amount, merchant = 0 }: PaymentForm): MerchantPayment => ({
  areaCode,
  mobile,
  merchantId: merchant,
  coinSign: coin,
  amount: parseTypedAmount(amount)?.toFixed() ?? '',
})
