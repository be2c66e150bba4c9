import { decodeText } from '../texts/addresses'
import { parseRecord } from '../records/json'
import { isNumeric } from '../numbers'
import type { DecimalValue } from '../records/wallets'
import { decryptText, encryptText } from '../backend/signing'

/** What a merchant asks a member to pay. It travels as a code that he scans, or in a link. */
export interface PaymentOrder {
  orderNo: string
  coinSign: string
  merchantId?: number
  merchantName: string
  amount: DecimalValue
  orderExpire?: number
  merchantOrder?: string
}

/** The order in a payment code; nothing when it was made with another key, or isn't one at all. */
export function readPaymentCode(code: string, key: string): PaymentOrder | undefined {
  // A bare "+" of an unencoded code stays one.
  const order = parseRecord<Partial<PaymentOrder>>(decryptText(decodeText(code) ?? '', key) ?? '')
  if (!order) return undefined
  const { orderNo, coinSign, merchantName, amount } = order
  const isWhole = Boolean(orderNo) && typeof coinSign === 'string' && /^\w+$/.test(coinSign)
  return isWhole && isNumeric(amount) && Number(amount) > 0
    ? { ...order, orderNo: String(orderNo), coinSign, merchantName: String(merchantName ?? ''), amount }
    : undefined
}

export const writePaymentCode = (order: PaymentOrder, key: string): string =>
  encodeURIComponent(encryptText(JSON.stringify(order), key))
