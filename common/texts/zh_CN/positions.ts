/*
 * Chinese wording for contract positions and their orders, from opening through take-profit,
 * margin changes and reversal to closing or liquidation. Longer texts explain the risk figures and
 * differ by margin mode: autoPlInfo describes cross margin, where positions share the balance, and
 * autoPlInfoFixed a position with margin of its own. Placeholders in braces carry the live values,
 * and the surrounding sentence decides whether a unit has to come with them.
 */
import type * as en from '../en/positions'

/**
 * plInfo already has the percent sign after {cmRatio}, so 0.5 gives "0.5%", while {rate} in
 * limitMarkInfo has none and must bring it, as "12%". In focusPingDetailDesc, 20 and "做多" read "20
 * 倍杠杆做多仓位". The limitTP texts come in pairs, against the entry price or, with Mark, against the
 * mark price. currentInstrument just narrows the view, but batchCancel covers other pairs too,
 * which is what cancelsOthers warns about. shezhichenggong speaks of margin and kaicangchenggong
 * of a reversal, so neither suits as a general success message.
 */
export const positions: typeof en.positions = {
  // A position
  duo: '做多',
  kong: '做空',
  shouyi: '收益',
  profitRate: '收益率',
  cizang: '持仓量',
  margin: '保证金',
  baozhengjinlv: '保证金率',
  kaicangjiage: '开仓价格',
  liqPrice: '强平价格',
  pingcang: '平仓',
  closeAll: '市价全平',
  backhand: '反手',
  one_closeSuc: '平仓成功',
  positionGone: '该仓位已不存在，可能已被平仓或强平。',

  // Explanations of its values
  plInfo:
    '计入盈亏后剩余保证金的比例。剩余保证金降至仓位价值的 {cmRatio}% 时，仓位将被强平。杠杆越高，越早被强平。',
  autoPlInfo:
    '当 {symbol} 的标记价格达到强平价格时，仓位将被强平。全仓仓位共用账户余额，因此强平价格会随所有全仓仓位变动。',
  autoPlInfoFixed:
    '当 {symbol} 的标记价格达到强平价格时，仓位将被强平并损失该仓位的保证金。追加保证金可使强平价格远离市价。',
  adl: '自动减仓',
  adlTip:
    '极端行情下，风险准备金可能不足以弥补强平仓位的亏损，此时会优先减少盈利高、杠杆高的仓位。亮灯越多，排序越靠前。',

  // Closed positions
  parClose: '部分平仓',
  allClose: '全部平仓',
  focusClose: '强制平仓',
  closePrice: '平仓均价',
  focusPrice: '强平价格',
  closedSize: '已平数量',
  kaicangshijian: '开仓时间',
  pingcangshijian: '平仓时间',

  // Closing
  pingcangshuliang: '平仓数量',
  yujishouyi: '预计收益',
  shrmairjiage: '请输入价格',
  qingshurupingcangshuliang: '请输入平仓数量',

  // Take-profit and stop-loss
  postionNumber: '持仓数量',
  limitTPMax: '应高于开仓价格',
  limitTPMaxMark: '应高于标记价格',
  limitTPMin: '应低于开仓价格',
  limitTPMinMark: '应低于标记价格',
  limitMarkInfo: '当标记价格达到 {price} 时以市价平仓，预计收益 {result}（{rate}）。',
  limitAllError: '请设置止盈或止损',
  weituochenggong: '委托成功',

  // Reversing
  backhandInfo: '将以市价平掉当前仓位，并反向开立相同数量的仓位。',
  backhandSmaller: '将以市价平掉当前仓位，反向最多只能开立 {size}。',
  kaicangchenggong: '反手成功',

  // Margin
  modifyMargin: '调整保证金',
  addMargin: '增加',
  reduceMargin: '减少',
  maxAddMargin: '最多可增加',
  maxReduceMargin: '最多可减少',
  marginAfter: '调整后保证金',
  forcePriceAfter: '调整后强平价格',
  qtxshul: '请填写数量',
  shezhichenggong: '保证金已调整',

  // Orders and positions below the form
  weituo: '当前委托',
  positionC: '持仓',
  currentInstrument: '仅看当前交易对',
  batchCancel: '全部撤单',
  cancelsOthers: '将撤销全部 {count} 笔委托，包括其他交易对的委托。',
  oneKeyClose: '一键平仓',
  noPositions: '暂无持仓',
  noOrders: '暂无委托',
  noOthers: '当前交易对暂无数据',

  // An order
  chengjiaoshuliang: '已成交',
  xianjia: '限价',
  shijiaOrder: '市价',
  cancel: '撤单',
  ordersCancelled: '已全部撤单',

  // Orders page
  orders: '当前委托',
  history: '历史委托',
  currentPosition: '当前持仓',
  historyPosition: '历史持仓',
  orderSort: '排序方式',
  byCommissionTime: '按委托时间',
  byTransactionTime: '按成交时间',
  hideRevoked: '隐藏已撤销委托',

  // Liquidation
  liquidation: '强平详情',
  focusPingDetail: '强平时间',
  focusPingDetailDesc:
    '{symbol} 的标记价格达到 {focusPrice}，即您 {level} 倍杠杆{direction}仓位的强平价格。仓位保证金已不足以覆盖亏损，因此按破产价格 {break} 被接管。',
  focusPingDetailBottom: '降低杠杆、追加保证金和设置止损，可以降低被强平的风险。',
}
