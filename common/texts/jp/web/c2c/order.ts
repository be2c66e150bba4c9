/*
 * Japanese texts for a C2C order, from payment through release to cancellation or appeal, some
 * worded for the buyer and some for the seller. The c2c dictionary spreads this group, so its keys
 * land at the top level there, while entrustOrder, paidTooLate and cancelReason stay nested.
 * Markers such as {pay} and {coin} are plain text here and have to be filled in before display.
 */
import type * as en from '../../../en/web/c2c/order'

/**
 * Some texts are fragments. waitSellTime, a time and waitSellTime2 read as one sentence, as in
 * 売り手は10分以内にUSDTをリリースします, so neither half can be reworded alone. waitBuyTip and sellWasSendTip
 * also begin with 以内に and need a time in front. cancelOrder warns so strongly because a cancelled
 * order returns the coins to a seller who may already hold the money.
 */
export const order: typeof en.order = {
  buyer: '買い手',
  seller: '売り手',
  entrustOrder: {
    order: '自分の広告への注文',
  },
  yourSellntrust: '自分の売却広告',
  yourBuyEntrust: '自分の購入広告',

  plsUserPay: '売り手に支払ってください：{pay}',
  // Replaces an unknown payment type
  otherWay: '下記のとおり',
  payTimecount: '支払い期限まで',
  waitBuy: '買い手の支払いを待っています',
  waitBuyTip: '以内に買い手が支払います',
  waitSell: '売り手のリリースを待っています',
  waitSellTime: '売り手は',
  waitSellTime2: '以内に{coin}をリリースします',
  coinSellEnd: '売り手の期限が過ぎました。すでに送金済みなら、異議を申し立てられます。',
  sellWasSend: '買い手が支払いました',
  sellWasSendTip: '以内に入金を確認してリリースしてください',
  coinEnd: '買い手が待っています。入金を確認して、コインをリリースするか異議を申し立ててください。',

  sellFinish: '支払いました',
  reciveAndPay: 'コインをリリース',
  releaseLater: 'コインは買い手の支払い後にリリースできます。',
  checkEntrustOrder: '広告を見る',
  toProperty: '資産を見る',
  chat: 'チャット',
  keep: 'やめておく',

  payProcess: '支払い方法',
  orderInfo: '注文情報',
  payStep1: 'このアプリの外で支払います：{pay}',
  exchangeForSell: '正確な金額：',
  sellPaymentTip: '本人名義の口座から支払ってください。他人名義の入金は返金されることがあります。',
  exchangePhoto: '支払いの画像を追加',
  stillUploading: 'まだ届いていないファイルがあります。少し待つか、もう一度送るか、削除してください。',

  ifConfirm: '送金は済みましたか？',
  ifIConfirm: 'この金額を支払いました（{pay}）',
  confirmPay: '売り手に知らせる',
  declared: '支払ったことを売り手に知らせました',

  wasRecive: 'この金額は入金されましたか？',
  reviceTip: '画像やメッセージではなく、ご自身の口座で確認してください。リリースしたコインは戻りません。',
  released: 'コインをリリースしました',

  total: '合計',
  payMethod: '支払い方法',
  sellReciveAccount: '売り手の口座',
  accountName: '自分の口座',
  entrustNo: '広告番号',
  entrustType: '自分の広告',
  entrustPay: '支払いの証明',

  c2cUserCancel: '買い手がこの注文をキャンセルしました。',
  c2cAutoCancel: '期限までに支払いがなく、注文は自動的にキャンセルされました。',
  paidTooLate: {
    question: 'すでに支払いましたか？',
    advice:
      'もう一度支払わず、領収書を保管してください。領収書と注文番号をサポートに送ると、売り手に確認して解決します。',
    write: 'サポートに問い合わせる',
  },
  giveBuyer: 'コインは買い手に渡りました',
  reciveSeller: 'コインは売り手に戻りました',

  selectCancel: 'キャンセルの理由',
  cancelReason: {
    noNeed: 'コインが不要になった',
    cantPay: '売り手の支払い方法が使えない',
    refused: '売り手の口座に送金できない',
    wantsMore: '売り手が追加の支払いを求めた',
    other: 'その他',
  },
  ownReason: '理由を入力',
  noReason: '理由を入力してください',
  cancelOrder:
    '支払った後は絶対にキャンセルしないでください。コインは、すでに代金を受け取った売り手に戻ります。',
  confirmCancel: 'まだ支払っておらず、この注文をキャンセルしますか？',
}
