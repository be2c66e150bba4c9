/**
 * Chinese wording for the contract order form: its modes, order types, fields, amounts, errors and
 * confirmation. A planned order works in two steps, as tcDesc explains: the latest price reaches
 * the trigger, then the order is placed at its own price. closeTip and bunengdayukepingcansl
 * belong together, since size held by open orders can't be closed until those are cancelled.
 * priceWithin supplies the percent sign, so 5 gives "滑点 ≤5%", and minOrderNumberTip ends in a
 * space because the amount follows it.
 */
export const trading = {
  // Modes of the form
  openMode: '开仓',
  closeMode: '平仓',
  trialMode: '体验金',

  // Order types
  shijiajiaoy: '市价委托',
  triggerOrder: '计划委托',
  limitDesc: '限价委托按您指定的价格或更优价格成交。未达到该价格前，委托会一直在盘口等待。',
  marketDesc: '市价委托会立即按盘口最优价格成交。',
  tcDesc: '计划委托在最新价达到触发价后，才会按您的委托价下单。',

  // Fields
  bbo: '对手价',
  bboInfo: '对手方最优价',
  triggerPrice: '触发价',
  priceWithin: '价格（滑点 ≤{percent}%）',
  amountStep: '最小单位 {step}',
  shareOfPossible: '可用比例',
  tpsl: '止盈/止损',
  takeProfit: '止盈价',
  stopLoss: '止损价',

  // Amounts
  available: '可用',
  mostPossible: '可开',
  opensAtMost: '最多 {amount}',
  closable: '可平',
  orderMargin: '保证金',
  closeTip: '买入平空仓，卖出平多仓。被未成交委托占用的仓位，需撤销委托后才能平仓。',
  checkoutTime: '倒计时',

  // Buttons
  closeShort: '买入平空',
  closeLong: '卖出平多',
  showChart: 'K线',
  pairPage: '行情详情',

  // Errors
  minOrderNumber: '最小下单量',
  minOrderNumberTip: '最小下单数量为 ',
  bunengdayukepingcansl: '超过可平数量，部分仓位可能已被委托占用',
  selectCouponOrder: '请先选择体验金券',
  openTradeTime: '该交易对尚未开放交易，倒计时结束后即可下单。',

  // Insufficient balance
  rechargeChainTip: '从其他钱包或交易所转入',
  coinSell: 'C2C 交易',
  buyCoinSupport: '用法币向其他用户买币',

  // Confirmation
  checkOrder: '确认委托',
  xiadanjine: '下单金额',
}
