/*
 * Holds the Traditional Chinese texts of a C2C order for both buyer and seller, from payment and
 * release of the coins to cancelling and appeals. Several entries are fragments that read
 * correctly only around a value, so their order and first characters matter.
 */
import type * as en from '../../../en/web/c2c/order'

/**
 * `waitSellTime`, a time and `waitSellTime2` form one sentence: "賣家應在" + "05:00" + "內放出您的 {coin}".
 * `waitBuyTip` and `sellWasSendTip` begin with "後" and "內", so a time has to stand before them.
 * `{pay}` occurs in three texts, and `otherWay` must fit into such a slot too.
 */
export const order: typeof en.order = {
  buyer: '買家',
  seller: '賣家',
  entrustOrder: {
    order: '我的廣告訂單',
  },
  yourSellntrust: '我的出售廣告',
  yourBuyEntrust: '我的購買廣告',

  plsUserPay: '請向賣家付款：{pay}',
  // Replaces an unknown payment type
  otherWay: '見下方收款資訊',
  payTimecount: '剩餘付款時間',
  waitBuy: '等待買家付款',
  waitBuyTip: '後買家仍未付款，訂單將自動取消',
  waitSell: '等待賣家放幣',
  waitSellTime: '賣家應在',
  waitSellTime2: '內放出您的 {coin}',
  coinSellEnd: '賣家已逾時未放幣。如果您的款項已轉出，可以提出申訴。',
  sellWasSend: '買家已付款',
  sellWasSendTip: '內請核實到帳並放幣',
  coinEnd: '買家仍在等待。請核實是否到帳，然後放幣或提出申訴。',

  sellFinish: '我已付款',
  reciveAndPay: '確認放幣',
  releaseLater: '買家付款後，您才能放幣。',
  checkEntrustOrder: '查看廣告',
  toProperty: '查看資產',
  chat: '聊天',
  keep: '再想想',

  payProcess: '付款步驟',
  orderInfo: '訂單資訊',
  payStep1: '在本 App 以外付款：{pay}',
  exchangeForSell: '請準確匯款',
  sellPaymentTip: '請使用您本人的帳戶付款，他人代付可能會被退回。',
  exchangePhoto: '上傳付款截圖',
  stillUploading: '有檔案尚未上傳完成，請稍候，或重新上傳、移除該檔案',

  ifConfirm: '您已經付款了嗎？',
  ifIConfirm: '我已支付上述金額（{pay}）',
  confirmPay: '通知賣家',
  declared: '已通知賣家您已付款',

  wasRecive: '您已收到這筆款項嗎？',
  reviceTip: '請登入您的收款帳戶核實，不要只看截圖或訊息。放出的幣無法追回。',
  released: '幣已放給買家',

  total: '總金額',
  payMethod: '付款方式',
  sellReciveAccount: '賣家收款帳戶',
  accountName: '我的收款帳戶',
  entrustNo: '廣告編號',
  entrustType: '我的廣告',
  entrustPay: '付款憑證',

  c2cUserCancel: '買家取消了此訂單。',
  c2cAutoCancel: '逾時未付款，訂單已自動取消。',
  paidTooLate: {
    question: '您已經付款了？',
    advice: '請勿重複付款，並保留付款憑證。將憑證和訂單編號提交給客服，客服會與賣家核實處理。',
    write: '提交工單',
  },
  giveBuyer: '幣已判給買家',
  reciveSeller: '幣已退還賣家',

  selectCancel: '請選擇取消原因',
  cancelReason: {
    noNeed: '我不想買了',
    cantPay: '我無法使用賣家的收款方式',
    refused: '無法向賣家的帳戶付款',
    wantsMore: '賣家要求加價',
    other: '其他原因',
  },
  ownReason: '請填寫原因',
  noReason: '請填寫取消原因',
  cancelOrder: '付款後請勿取消訂單：幣會退還賣家，而您的錢已在對方手中。',
  confirmCancel: '您確認尚未付款，並要取消此訂單嗎？',
}
