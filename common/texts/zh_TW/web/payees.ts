/*
 * Holds three Traditional Chinese labels for a payee's account.
 */
import type * as en from '../../en/web/payees'

export const payees: typeof en.payees = {
  compellation: '姓名',
  kaihuyinhanh: '開戶銀行',
  erweima: '收款碼',
}
