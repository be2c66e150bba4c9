/*
 * Traditional Chinese wording for contract positions and the orders beside them: their values and
 * explanations, closing, take-profit and stop-loss, reversing, margin, history and the account of
 * a liquidation.
 */
import type * as en from '../en/positions'

/**
 * Check what surrounds a placeholder before changing a sentence. The percent sign after {cmRatio}
 * is part of plInfo, so 0.5 gives "0.5%", while {rate} in limitMarkInfo has none and must bring
 * its own. In focusPingDetailDesc {direction} stands between words without spaces: level 10 and
 * "做多" give "10 倍槓桿做多倉位". The limitTP texts state bounds against two references, the opening price
 * and, with Mark, the mark price. autoPlInfo describes cross margin and autoPlInfoFixed isolated
 * margin, where the loss named is that of the position's own margin.
 */
export const positions: typeof en.positions = {
  // A position
  duo: '做多',
  kong: '做空',
  shouyi: '收益',
  profitRate: '收益率',
  cizang: '持倉量',
  margin: '保證金',
  baozhengjinlv: '保證金率',
  kaicangjiage: '開倉價格',
  liqPrice: '強平價格',
  pingcang: '平倉',
  closeAll: '市價全平',
  backhand: '反手',
  one_closeSuc: '平倉成功',
  positionGone: '此倉位已不存在，可能已平倉或遭強平。',

  // Explanations of its values
  plInfo:
    '計入盈虧後剩餘保證金的比例。剩餘保證金降至倉位價值的 {cmRatio}% 時，倉位將被強平。槓桿越高，越早被強平。',
  autoPlInfo:
    '當 {symbol} 的標記價格達到強平價格時，倉位將被強平。全倉倉位共用帳戶餘額，因此強平價格會隨所有全倉倉位變動。',
  autoPlInfoFixed:
    '當 {symbol} 的標記價格達到強平價格時，倉位將被強平並損失該倉位的保證金。追加保證金可使強平價格遠離市價。',
  adl: '自動減倉',
  adlTip:
    '極端行情下，風險準備金可能不足以彌補強平倉位的虧損，此時會優先減少獲利高、槓桿高的倉位。亮燈越多，順位越前。',

  // Closed positions
  parClose: '部分平倉',
  allClose: '全部平倉',
  focusClose: '強制平倉',
  closePrice: '平倉均價',
  focusPrice: '強平價格',
  closedSize: '已平數量',
  kaicangshijian: '開倉時間',
  pingcangshijian: '平倉時間',

  // Closing
  pingcangshuliang: '平倉數量',
  yujishouyi: '預計收益',
  shrmairjiage: '請輸入價格',
  qingshurupingcangshuliang: '請輸入平倉數量',

  // Take-profit and stop-loss
  postionNumber: '持倉數量',
  limitTPMax: '應高於開倉價格',
  limitTPMaxMark: '應高於標記價格',
  limitTPMin: '應低於開倉價格',
  limitTPMinMark: '應低於標記價格',
  limitMarkInfo: '當標記價格達到 {price} 時以市價平倉，預計收益 {result}（{rate}）。',
  limitAllError: '請設定止盈或止損',
  weituochenggong: '委託成功',

  // Reversing
  backhandInfo: '將以市價平掉目前倉位，並反向開立相同數量的倉位。',
  backhandSmaller: '將以市價平掉目前倉位，反向最多只能開立 {size}。',
  kaicangchenggong: '反手成功',

  // Margin
  modifyMargin: '調整保證金',
  addMargin: '增加',
  reduceMargin: '減少',
  maxAddMargin: '最多可增加',
  maxReduceMargin: '最多可減少',
  marginAfter: '調整後保證金',
  forcePriceAfter: '調整後強平價格',
  qtxshul: '請填寫數量',
  shezhichenggong: '保證金已調整',

  // Orders and positions below the form
  weituo: '目前委託',
  positionC: '持倉',
  currentInstrument: '僅看目前交易對',
  batchCancel: '全部撤單',
  cancelsOthers: '將撤銷全部 {count} 筆委託，包括其他交易對的委託。',
  oneKeyClose: '一鍵平倉',
  noPositions: '暫無持倉',
  noOrders: '暫無委託',
  noOthers: '目前交易對暫無資料',

  // An order
  chengjiaoshuliang: '已成交',
  xianjia: '限價',
  shijiaOrder: '市價',
  cancel: '撤單',
  ordersCancelled: '已全部撤單',

  // Orders page
  orders: '目前委託',
  history: '歷史委託',
  currentPosition: '目前持倉',
  historyPosition: '歷史持倉',
  orderSort: '排序方式',
  byCommissionTime: '按委託時間',
  byTransactionTime: '按成交時間',
  hideRevoked: '隱藏已撤銷委託',

  // Liquidation
  liquidation: '強平詳情',
  focusPingDetail: '強平時間',
  focusPingDetailDesc:
    '{symbol} 的標記價格達到 {focusPrice}，即您 {level} 倍槓桿{direction}倉位的強平價格。倉位保證金已不足以覆蓋虧損，因此按破產價格 {break} 被接管。',
  focusPingDetailBottom: '降低槓桿、追加保證金和設定止損，可以降低被強平的風險。',
}
