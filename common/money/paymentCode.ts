/*
 * Turns an order into an encrypted, URL-encoded text and back. Writing checks nothing; reading
 * undoes the steps in reverse order and returns undefined unless the result has an order number, a
 * coin and a numeric amount above 0.
 */
import { decodeText } from '../texts/addresses'
import { parseRecord } from '../records/json'
import { isNumeric } from '../numbers'
import type { DecimalValue } from '../records/wallets'
import { decryptText, encryptText } from '../backend/signing'

/** An order that a merchant puts into a payment code or a link. */
export interface PaymentOrder {
  orderNo: string
  coinSign: string
  merchantId?: number
  merchantName: string
  amount: DecimalValue
  orderExpire?: number
  merchantOrder?: string
}

export function readPaymentCode(code: string, key: string): PaymentOrder | undefined {
  // Also accepts codes that aren't URL-encoded.
  const order = parseRecord<Partial<PaymentOrder>>(decryptText(decodeText(code) ?? '', key) ?? '')
  if (!order) return undefined
  const { orderNo, coinSign, merchantName, amount } = order
  // The pattern allows letters, digits and underscores only, so a coin such as "../x" makes the
  // whole order invalid. An order number of 0 or an empty one counts as missing.
  const isValid = Boolean(orderNo) && typeof coinSign === 'string' && /^\w+$/.test(coinSign)
  return isValid && isNumeric(amount) && Number(amount) > 0
    ? { ...order, orderNo: String(orderNo), coinSign, merchantName: String(merchantName ?? ''), amount }
    : undefined
}

export const writePaymentCode = (order: PaymentOrder, key: string): string =>
  encodeURIComponent(encryptText(JSON.stringify(order), key))
