/**
 * Holds the Traditional Chinese wording of a trading form with opening, closing and trial modes.
 * It has no type annotation, so a missing or misspelt key isn't reported here. `{percent}`,
 * `{step}` and `{amount}` are slots whose names must survive any rewording, and
 * `minOrderNumberTip` ends in a space because the number comes after it.
 */
export const trading = {
  // Modes of the form
  openMode: '開倉',
  closeMode: '平倉',
  trialMode: '體驗金',

  // Order types
  shijiajiaoy: '市價委託',
  triggerOrder: '計劃委託',
  limitDesc: '限價委託按您指定的價格或更優價格成交。未達到該價格前，委託會一直在委託簿中等待。',
  marketDesc: '市價委託會立即以委託簿中的最優價格成交。',
  tcDesc: '計劃委託在最新價達到觸發價後，才會按您的委託價下單。',

  // Fields
  bbo: '對手價',
  bboInfo: '對手方最優價',
  triggerPrice: '觸發價',
  priceWithin: '價格（滑點 ≤{percent}%）',
  amountStep: '最小單位 {step}',
  shareOfPossible: '可用比例',
  tpsl: '止盈/止損',
  takeProfit: '止盈價',
  stopLoss: '止損價',

  // Amounts
  available: '可用',
  mostPossible: '可開',
  opensAtMost: '最多 {amount}',
  closable: '可平',
  orderMargin: '保證金',
  closeTip: '買入平空倉，賣出平多倉。被未成交委託佔用的倉位，需撤銷委託後才能平倉。',
  checkoutTime: '倒數計時',

  // Buttons
  closeShort: '買入平空',
  closeLong: '賣出平多',
  showChart: 'K線',
  pairPage: '行情詳情',

  // Errors
  minOrderNumber: '最小下單量',
  minOrderNumberTip: '最小下單數量為 ',
  bunengdayukepingcansl: '超過可平數量，部分倉位可能已被委託佔用',
  selectCouponOrder: '請先選擇體驗金券',
  openTradeTime: '該交易對尚未開放交易，倒數計時結束後即可下單。',

  // Insufficient balance
  rechargeChainTip: '從其他錢包或交易所轉入',
  coinSell: 'C2C 交易',
  buyCoinSupport: '用法幣向其他用戶買幣',

  // Confirmation
  checkOrder: '確認委託',
  xiadanjine: '下單金額',
}
