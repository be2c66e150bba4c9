/*
 * Supplies the Japanese texts for the home screen, the choice of deposit methods, the greetings
 * and payments to merchants.
 */
import type * as en from '../en/home'

/**
 * The order of steps in a payment matters: getPayCode asks for the code first, because the
 * exchange checks the amount along with it, and payMismatch tells the user not to pay when the
 * code and the order disagree. redYourAsstes has no subject, so what arrived in the spot account
 * has to be named before it.
 */
export const home: typeof en.home = {
  showAmounts: '金額を表示',
  hideAmounts: '金額を隠す',
  currencyChoice: '表示通貨',
  scan: 'スキャン',
  messagesOf: 'メッセージ',
  deposit: '入金',
  guestHeading: '安心して暗号資産を取引',
  guestLine: 'ログインすると資産の確認や取引、お気に入りの表示ができます。',
  giftCenter: '特典',
  cameraRefused: 'カメラの使用が許可されていません。端末の設定で許可してください。',

  // Deposit methods
  rechargeTitle: '入金',
  hasCoin: '暗号資産を持っている',
  noHasCoin: 'まだ持っていない',
  buyCryptoCoin: 'かんたん購入',
  buyCryptoTip: '金額を入れるだけ、最良価格で',
  buyC2CCoin: 'C2C取引',
  buyC2CTip: '売り手を自分で選択、手数料無料',
  c2cBuyTitle: '暗号資産を購入',
  c2cMixed: 'OTCデスク',
  c2cMixedFee: '大口の購入に',
  BuyCrypto: '取引所から購入',
  c2cZeroFee: '取引所が直接販売、手数料無料',

  // Greetings
  congratulations: 'おめでとうございます！',
  redYourAsstes: '現物口座に入りました。',
  toSee: '確認する',
  registerActivityH: 'Tarvelloへようこそ',
  registerActivityNew: '新規会員の特典',
  registerActivityUnlock: '最初のステップを完了すると受け取れます。',
  toCheck: '特典を見る',

  // Payments to merchants
  payDetail: 'お支払い',
  paySuccess: '支払いが完了しました',
  orderInfo: '加盟店',
  paymethod: '支払い元',
  accountValue: '利用可能額',
  phoneAuth: 'SMS認証コード',
  plsInputCode: 'コードを入力',
  paySelect: '残高が不足しています。先に入金してください。',
  payMismatch: 'このコードは注文の内容と一致しません。支払わないでください。',
  getPayCode: '先に認証コードを取得してください。あわせて取引所がお支払い額を確認します。',
  paymentNow: '支払う',
  toBuy: '入金する',
  phoneNeeded: '電話番号を登録してください',
  phoneNeededInfo: '支払いは電話に届くコードで確認します。',
  bindPhone: '電話番号を登録',
}
