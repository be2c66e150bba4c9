/*
 * Labels the name, bank and QR code of a payment account.
 */
import type * as en from '../../en/web/payees'

export const payees: typeof en.payees = {
  compellation: 'Họ tên',
  kaihuyinhanh: 'Ngân hàng',
  erweima: 'Mã QR',
}
