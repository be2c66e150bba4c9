/*
 * Traditional Chinese wording for the home page, the ways to get coins, the greetings after a
 * reward and payments to merchants.
 */
import type * as en from '../en/home'

/**
 * The payment texts cover several obstacles: too little balance leads to toBuy, a missing phone
 * number to bindPhone, and payMismatch tells the user not to pay at all. getPayCode explains that
 * requesting the code is what lets the exchange confirm the amount, so the code comes before
 * paymentNow.
 */
export const home: typeof en.home = {
  showAmounts: '顯示金額',
  hideAmounts: '隱藏金額',
  currencyChoice: '計價貨幣',
  scan: '掃一掃',
  messagesOf: '訊息',
  deposit: '充幣',
  guestHeading: '安心交易加密貨幣',
  guestLine: '登入後查看資產、交易並追蹤自選行情。',
  giftCenter: '福利中心',
  cameraRefused: '未取得相機權限，請在手機設定中允許使用相機。',

  // Deposit methods
  rechargeTitle: '充幣',
  hasCoin: '我已持有加密貨幣',
  noHasCoin: '我還沒有加密貨幣',
  buyCryptoCoin: '快捷買幣',
  buyCryptoTip: '輸入金額，自動匹配最優價格',
  buyC2CCoin: 'C2C 交易',
  buyC2CTip: '自選賣家，零手續費',
  c2cBuyTitle: '買幣',
  c2cMixed: 'OTC 通道',
  c2cMixedFee: '適合大額購買',
  BuyCrypto: '平台直購',
  c2cZeroFee: '平台直接出售，零手續費',

  // Greetings
  congratulations: '恭喜您獲得',
  redYourAsstes: '已存入您的現貨帳戶',
  toSee: '去查看',
  registerActivityH: '歡迎來到 Tarvello',
  registerActivityNew: '新用戶專屬獎勵',
  registerActivityUnlock: '完成新手任務即可解鎖',
  toCheck: '查看獎勵',

  // Payments to merchants
  payDetail: '付款詳情',
  paySuccess: '付款成功',
  orderInfo: '商家',
  paymethod: '付款帳戶',
  accountValue: '可用餘額',
  phoneAuth: '簡訊驗證碼',
  plsInputCode: '請輸入驗證碼',
  paySelect: '餘額不足，請先充幣',
  payMismatch: '付款碼與訂單不符，請勿支付',
  getPayCode: '請先取得驗證碼，以便交易所確認訂單金額',
  paymentNow: '立即付款',
  toBuy: '去充幣',
  phoneNeeded: '請先綁定手機號碼',
  phoneNeededInfo: '付款時需透過簡訊驗證碼確認。',
  bindPhone: '綁定手機號碼',
}
