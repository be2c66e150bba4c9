import type * as en from '../../en/web/speedExchange'

export const speedExchange: typeof en.speedExchange = {
  toExchange: '手機號支付',
  reciveMan: '收款人',
  plsInputRecive: '請輸入收款人手機號',
  plsInputAmount: '請輸入金額',
  amount: '金額',
  plsSelectMerchant: '請選擇商戶',
  business: '商戶',
  addInfo: '新增備註',
  info: '備註',
  toTrade: '支付',
  title: '確認支付',
  paid: '支付成功',
  tip: '請核對收款人手機號，支付後無法撤回',
}
