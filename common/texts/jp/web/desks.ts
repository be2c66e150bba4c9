/*
 * Japanese texts for quick purchases and sales of coins: the form, the step to a partner's payment
 * page, the details and states of an order, and the bank card that receives the money. Two
 * dictionaries come out of it, desks for the screens and otcGuid for a short introduction. Both
 * take their shape from the English texts, which are imported as a type only and so add no import
 * at run time.
 */
import type * as en from '../../en/web/desks'

/**
 * backStatusRemarkTitle writes its marker as ${coin}. In single quotes that is literal text, not
 * interpolation, just like {what} and {free}; backticks would make TypeScript look for a variable
 * named coin. bunengdayuyue ends with the word for a limit, so the amount follows it. The init
 * texts label what was ordered and the arrive texts what was executed, and the two can differ.
 */
export const desks: typeof en.desks = {
  // The form
  buyWhat: '{what}を購入',
  sellWhat: '{what}を売却',
  woyaozhifu: '支払う金額',
  woyaochushou: '売却する数量',
  wojiangshoudao: '受け取る額',
  cankaojia: '参考価格',
  keshou: '売却可能',
  bunengdayuyue: '残高を超えています。上限',
  c2cDisabled: '現在受け付けていません。しばらくしてからもう一度お試しください。',
  otcIndexBuyTip: 'お支払いは提携先のページで行います。',
  otcIndexTip: '受取額は手数料{free}を差し引いたものです。',
  collectBankCard: '受取用の銀行カード',
  beforeSell: '売却する前に、受取用の銀行カードを登録してください。',
  quluru: '登録する',
  suoyouhuobi: 'コインを選択',

  // Before an order
  shoudao: '受け取り',
  zhifu: 'お支払い',
  dialogWarning: 'この価格は短時間のみ有効です。お早めにお進みください。',
  pipeishangjia: '提携先が見つかりました。支払いが済むとすぐにコインが届きます。',
  xuanzeshangjia: '支払いへ進む',
  orderSuccess: '注文を受け付けました',
  orderSent: '注文を受け付けました。次の手順は注文一覧でご確認ください。',
  chakanxiangqing: '注文を見る',
  badPayLink: '提携先の支払いページを開けません。サポートにお問い合わせください。',
  confirmChangeRate: '価格が変わりました。新しい金額をご確認ください。',
  qingxuanzezhifufangshi: '支払い方法',
  xuanzeskfs: '受取方法',
  zanbuzhichi: '準備中',
  qianwangshezhi: '登録する',

  // Order details
  BuyCrypto: 'かんたん購入',
  kuaijiemaibi: 'かんたん売却',
  dingdanxiangqing: '注文の詳細',
  zongjia: '合計',
  initUnitPrice: '注文時の単価',
  arriveUnitPrice: '約定単価',
  initCoinAmount: '注文数量',
  arriveCoinAmount: '約定数量',
  initLegalAmount: '注文金額',
  arriveLegalAmount: '約定金額',
  shoukuanfangshi: '受取方法',
  shoukuanzhanghao: '受取口座番号',
  sellerNickname: '売り手',
  buyerNickname: '買い手',

  // Order status
  nonePaymentMethod: '振込先がまだ分かりません。サポートにお問い合わせください。',
  jiaoychg: '完了',
  transactionFail: '失敗',
  waitConfirm: '入金の確認待ち',
  waitPay: '送金待ち',
  returned: '返却済み',
  yiquxiaoSell: '拒否されました',
  whyFailed: '失敗の理由：',
  waitBuyerPay: 'お支払いをお待ちしています',
  waitConfirmStatusRemarkTitle: '送金されました',
  waitConfirmStatusRemarkText: '銀行口座を確認し、入金されていたら確定してください。',
  waitProcessStatusRemarkTitle: '提携先からの送金待ちです',
  waitProcessStatusRemarkText: '通常は数分で完了します。このページを離れても大丈夫です。',
  backStatusRemarkTitle: '${coin}は口座に返却されました',
  appealStatusRemarkTitle: 'サポートがこの注文を調べています',
  appealStatusRemarkText: '解決した場合は、申し立てを取り下げられます。',
  questionsOrderContactCustomerService: 'ご不明な点はサポートにお問い合わせください。',

  // Actions
  goPay: '支払いへ進む',
  querendaozhang: '入金を確認した',
  confirmSellDescription: '銀行口座に入金されていますか？確定するとコインは買い手に渡ります。',
  confirmSell: '入金済み',
  appealCancel: '申し立てを取り下げる',
  appealCancelSuccess: '申し立てを取り下げました',

  // Bank card for sales
  yinhangkaguanli: 'カード番号',
  saveCard: '保存',
  qingshuruyinhangzhanghu: 'カード番号を入力',
  qingshurukaihuyinhanh: '銀行名を入力',
}

/**
 * Titles and descriptions pair by number, t1 with d1 up to t3 with d3. The second step explains
 * that either amount can be typed and the other is calculated.
 */
export const otcGuid: typeof en.otcGuid = {
  t1: '支払う金額',
  d1: '使いたい金額を入力します。',
  t2: '受け取る数量',
  d2: '欲しい数量を入力しても、もう一方は自動で計算されます。',
  t3: '注文の一覧',
  d3: 'すべての注文と進み具合をここで確認できます。',
}
