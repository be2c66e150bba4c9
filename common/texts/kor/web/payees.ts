/*
 * Holds Korean labels for a payee's name, bank and QR code.
 */
import type * as en from '../../en/web/payees'

export const payees: typeof en.payees = {
  compellation: '이름',
  kaihuyinhanh: '은행',
  erweima: 'QR 코드',
}
