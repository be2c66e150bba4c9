/*
 * Japanese labels for a payment account: holder, bank and QR code.
 */
import type * as en from '../../en/web/payees'

export const payees: typeof en.payees = {
  compellation: '名義',
  kaihuyinhanh: '銀行名',
  erweima: 'QRコード',
}
