/*
 * Holds the Traditional Chinese texts for buying and selling coins through merchants, from the
 * form to order details, statuses and the bank card for sales. A second export has the steps of a
 * tour. Both are checked against the English shape, so a key must be added or renamed in both
 * languages.
 */
import type * as en from '../../en/web/desks'

/**
 * `backStatusRemarkTitle` is in plain quotes, so JavaScript doesn't fill in `${coin}`: the dollar
 * sign and braces stay in the text as a slot, unlike the `{what}` and `{free}` style of the other
 * entries. Names with `init` are values at ordering, those with `arrive` are values at execution,
 * and the pairs should stay distinguishable.
 */
export const desks: typeof en.desks = {
  // The form
  buyWhat: '購買 {what}',
  sellWhat: '出售 {what}',
  woyaozhifu: '我要付款',
  woyaochushou: '我要出售',
  wojiangshoudao: '我將收到',
  cankaojia: '參考價',
  keshou: '可售',
  bunengdayuyue: '不能大於餘額',
  c2cDisabled: '該服務暫時關閉，請稍後再試',
  otcIndexBuyTip: '您將在合作商家的頁面完成付款。',
  otcIndexTip: '實收金額已扣除 {free} 手續費。',
  collectBankCard: '收款銀行卡',
  beforeSell: '出售前，請先新增收款銀行卡',
  quluru: '去新增',
  suoyouhuobi: '選擇幣種',

  // Before an order
  shoudao: '收到',
  zhifu: '付款',
  dialogWarning: '價格僅在短時間內有效，請盡快確認',
  pipeishangjia: '已為您匹配商家，完成付款後加密貨幣即刻到帳',
  xuanzeshangjia: '前往付款',
  orderSuccess: '下單成功',
  orderSent: '訂單已提交，請到訂單列表查看下一步',
  chakanxiangqing: '查看訂單',
  badPayLink: '商家的付款頁面無法開啟，請聯絡客服',
  confirmChangeRate: '價格已變動，請確認最新金額',
  qingxuanzezhifufangshi: '選擇付款方式',
  xuanzeskfs: '選擇收款方式',
  zanbuzhichi: '暫不支援',
  qianwangshezhi: '前往設定',

  // Order details
  BuyCrypto: '快捷買幣',
  kuaijiemaibi: '快捷賣幣',
  dingdanxiangqing: '訂單詳情',
  zongjia: '總價',
  initUnitPrice: '下單單價',
  arriveUnitPrice: '成交單價',
  initCoinAmount: '下單數量',
  arriveCoinAmount: '成交數量',
  initLegalAmount: '下單金額',
  arriveLegalAmount: '成交金額',
  shoukuanfangshi: '收款方式',
  shoukuanzhanghao: '收款帳號',
  sellerNickname: '賣家',
  buyerNickname: '買家',

  // Order status
  nonePaymentMethod: '暫無收款帳戶資訊，請聯絡客服',
  jiaoychg: '交易成功',
  transactionFail: '交易失敗',
  waitConfirm: '待確認收款',
  waitPay: '待匯款',
  returned: '已退回',
  yiquxiaoSell: '已拒絕',
  whyFailed: '失敗原因：',
  waitBuyerPay: '等待您付款',
  waitConfirmStatusRemarkTitle: '對方已匯款，請確認收款',
  waitConfirmStatusRemarkText: '請查看您的銀行帳戶，到帳後請確認收款',
  waitProcessStatusRemarkTitle: '等待商家匯款',
  waitProcessStatusRemarkText: '通常只需幾分鐘，您可以離開此頁面',
  backStatusRemarkTitle: '您的 ${coin} 已退回帳戶',
  appealStatusRemarkTitle: '客服正在處理您的申訴',
  appealStatusRemarkText: '如果問題已解決，您可以撤銷申訴',
  questionsOrderContactCustomerService: '對訂單有疑問？請聯絡客服',

  // Actions
  goPay: '去付款',
  querendaozhang: '確認到帳',
  confirmSellDescription: '請確認款項已到達您的銀行帳戶，確認後加密貨幣將劃轉給買家',
  confirmSell: '已到帳',
  appealCancel: '撤銷申訴',
  appealCancelSuccess: '申訴已撤銷',

  // Bank card for sales
  yinhangkaguanli: '銀行卡號',
  saveCard: '儲存',
  qingshuruyinhangzhanghu: '請輸入銀行卡號',
  qingshurukaihuyinhanh: '請輸入開戶銀行',
}

/**
 * Titles `t1` to `t3` belong to the descriptions with the same number. `d1` and `d2` describe two
 * alternative inputs, as entering one calculates the other.
 */
export const otcGuid: typeof en.otcGuid = {
  t1: '輸入付款金額',
  d1: '在這裡輸入您想付款的金額',
  t2: '輸入購買數量',
  d2: '或輸入想買的數量，另一項會自動計算',
  t3: '查看訂單',
  d3: '所有訂單及其進度都在這裡',
}
