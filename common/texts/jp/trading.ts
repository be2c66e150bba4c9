/**
 * Supplies the Japanese texts for the futures order form. The object declares no type; its keys
 * are compared with the English ones where shell.ts spreads it, so a missing key is reported
 * there, while an additional one is not. priceWithin contains the percent sign, so 1 gives 1%以内,
 * whereas opensAtMost needs an amount with its unit. minOrderNumberTip ends in a colon and expects
 * the amount behind it.
 */
export const trading = {
  // Modes of the form
  openMode: '新規',
  closeMode: '決済',
  trialMode: '体験資金',

  // Order types
  shijiajiaoy: '成行',
  triggerOrder: 'トリガー',
  limitDesc: '指値注文は、指定した価格かそれより有利な価格で約定します。その価格になるまで板で待機します。',
  marketDesc: '成行注文は、板の最良価格ですぐに約定します。',
  tcDesc: 'トリガー注文は、直近価格がトリガー価格に達すると、指定した注文価格で発注されます。',

  // Fields
  bbo: '最良気配',
  bboInfo: '最良の気配値',
  triggerPrice: 'トリガー価格',
  priceWithin: '価格（誤差{percent}%以内）',
  amountStep: '{step}単位',
  shareOfPossible: '利用可能額に対する割合',
  tpsl: '利確/損切',
  takeProfit: '利確価格',
  stopLoss: '損切り価格',

  // Amounts
  available: '利用可能',
  mostPossible: '最大',
  opensAtMost: '最大{amount}',
  closable: '決済可能',
  orderMargin: '証拠金',
  closeTip:
    '買いはショート、売りはロングを決済します。未約定の注文が確保している枚数は、注文を取り消すと決済できます。',
  checkoutTime: '残り時間',

  // Buttons
  closeShort: 'ショート決済',
  closeLong: 'ロング決済',
  showChart: 'チャート',
  pairPage: '銘柄の詳細',

  // Errors
  minOrderNumber: '最小注文',
  minOrderNumberTip: '最小注文数量：',
  bunengdayukepingcansl: '決済できる数量を超えています。未約定の注文が一部を確保している場合があります',
  selectCouponOrder: '先に体験資金クーポンを選択してください',
  openTradeTime: 'この銘柄はまだ取引が始まっていません。カウントダウン終了後に注文できます。',

  // Insufficient balance
  rechargeChainTip: 'ほかのウォレットや取引所から',
  coinSell: 'C2C取引',
  buyCoinSupport: 'ほかの会員から現地通貨で',

  // Confirmation
  checkOrder: '注文の確認',
  xiadanjine: '注文金額',
}
