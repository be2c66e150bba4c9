/*
 * Simplified Chinese labels for a payee's name, bank and payment code.
 */
import type * as en from '../../en/web/payees'

export const payees: typeof en.payees = {
  compellation: '姓名',
  kaihuyinhanh: '开户银行',
  erweima: '收款码',
}
