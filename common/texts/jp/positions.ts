/*
 * Supplies the Japanese texts for open and closed positions, closing, take-profit and stop-loss,
 * reversing, margin, the orders page and liquidation. Numbers enter the sentences through named
 * placeholders. The sentences differ in which units they already contain, so a text and the format
 * of its values have to change together.
 */
import type * as en from '../en/positions'

/**
 * plInfo has its own percent sign, so cmRatio is a bare number: 0.5 gives 0.5%. limitMarkInfo has
 * none behind {rate}, and backhandSmaller has no unit behind {size}, so these values bring their
 * own. focusPingDetail writes 倍 after {level}, where 20 is enough. limitTPMax asks for a price
 * above the entry price and limitTPMin for one below it; the Mark variants compare with the mark
 * price. autoPlInfo suits cross positions, whose liquidation price moves with the shared balance,
 * and autoPlInfoFixed isolated ones, which lose their own margin.
 */
export const positions: typeof en.positions = {
  // A position
  duo: 'ロング',
  kong: 'ショート',
  shouyi: '損益',
  profitRate: '損益率',
  cizang: '数量',
  margin: '証拠金',
  baozhengjinlv: '証拠金率',
  kaicangjiage: '建値',
  liqPrice: '清算価格',
  pingcang: '決済',
  closeAll: '成行全決済',
  backhand: 'ドテン',
  one_closeSuc: '決済しました',
  positionGone: 'このポジションはもうありません。決済または清算されています。',

  // Explanations of its values
  plInfo:
    '損益を反映した証拠金の残りの割合です。残りがポジション価値の{cmRatio}%まで減ると、ポジションは清算されます。レバレッジが高いほど、早く清算されます。',
  autoPlInfo:
    '{symbol}のマーク価格が清算価格に達すると、ポジションは清算されます。クロスのポジションは口座残高を共有するため、清算価格は全体の状況によって動きます。',
  autoPlInfoFixed:
    '{symbol}のマーク価格が清算価格に達すると、ポジションは清算され、その証拠金を失います。証拠金を追加すると清算価格が遠ざかります。',
  adl: '自動デレバレッジ',
  adlTip:
    '極端な相場では、清算されたポジションの損失を保険基金で補えないことがあります。その場合、利益とレバレッジの高いポジションから順に縮小されます。点灯が多いほど順番が先です。',

  // Closed positions
  parClose: '一部決済',
  allClose: '全決済',
  focusClose: '清算',
  closePrice: '決済価格',
  focusPrice: '清算価格',
  closedSize: '決済数量',
  kaicangshijian: '建玉日時',
  pingcangshijian: '決済日時',

  // Closing
  pingcangshuliang: '決済数量',
  yujishouyi: '予想損益',
  shrmairjiage: '価格を入力してください',
  qingshurupingcangshuliang: '決済数量を入力してください',

  // Take-profit and stop-loss
  postionNumber: '保有数量',
  limitTPMax: '建値より高くしてください',
  limitTPMaxMark: 'マーク価格より高くしてください',
  limitTPMin: '建値より低くしてください',
  limitTPMinMark: 'マーク価格より低くしてください',
  limitMarkInfo: 'マーク価格が{price}に達すると成行で決済します。予想損益は{result}（{rate}）です。',
  limitAllError: '利確または損切りを入力してください',
  weituochenggong: '注文しました',

  // Reversing
  backhandInfo: '現在のポジションを成行で決済し、同じ数量で反対側のポジションを建てます。',
  backhandSmaller: '現在のポジションを成行で決済します。反対側に建てられるのは{size}までです。',
  kaicangchenggong: 'ドテンしました',

  // Margin
  modifyMargin: '証拠金の調整',
  addMargin: '追加',
  reduceMargin: '減額',
  maxAddMargin: '追加できる上限',
  maxReduceMargin: '減額できる上限',
  marginAfter: '調整後の証拠金',
  forcePriceAfter: '調整後の清算価格',
  qtxshul: '金額を入力してください',
  shezhichenggong: '証拠金を調整しました',

  // Orders and positions below the form
  weituo: '注文',
  positionC: 'ポジション',
  currentInstrument: 'この銘柄のみ',
  batchCancel: 'すべて取消',
  cancelsOthers: 'ほかの銘柄を含む{count}件の注文がすべて取り消されます。',
  oneKeyClose: 'すべて決済',
  noPositions: 'ポジションはありません',
  noOrders: '未約定の注文はありません',
  noOthers: 'この銘柄にはありません',

  // An order
  chengjiaoshuliang: '約定数量',
  xianjia: '指値',
  shijiaOrder: '成行',
  cancel: '取消',
  ordersCancelled: 'すべての注文を取り消しました',

  // Orders page
  orders: '未約定',
  history: '注文履歴',
  currentPosition: 'ポジション',
  historyPosition: '決済履歴',
  orderSort: '並び順',
  byCommissionTime: '注文日時',
  byTransactionTime: '約定日時',
  hideRevoked: '取消済みの注文を隠す',

  // Liquidation
  liquidation: '清算の詳細',
  focusPingDetail: '清算日時',
  focusPingDetailDesc:
    '{symbol}のマーク価格が、レバレッジ{level}倍の{direction}ポジションの清算価格{focusPrice}に達しました。証拠金で損失をまかなえなくなったため、破産価格{break}で引き継がれました。',
  focusPingDetailBottom:
    'レバレッジを下げる、証拠金を追加する、損切りを設定することで、清算のリスクを抑えられます。',
}
