/*
 * Holds the Traditional Chinese texts for paying someone by phone number, which is what
 * `speedExchange` covers here.
 */
import type * as en from '../../en/web/speedExchange'

export const speedExchange: typeof en.speedExchange = {
  toExchange: '手機號碼付款',
  reciveMan: '收款人',
  plsInputRecive: '請輸入收款人手機號',
  plsInputAmount: '請輸入金額',
  amount: '金額',
  plsSelectMerchant: '請選擇商家',
  business: '商家',
  addInfo: '新增備註',
  info: '備註',
  toTrade: '付款',
  title: '確認付款',
  paid: '付款成功',
  tip: '請核對收款人手機號碼，付款後無法撤回',
}
