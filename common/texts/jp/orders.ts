/*
 * Supplies the Japanese words for the sides, types, prices and states of orders.
 */
import type * as en from '../en/orders'

/**
 * Take-profit and stop-loss each have one label for the trigger price and another for the price of
 * the order, so swapping them would mislead users about what a number does.
 */
export const orders: typeof en.orders = {
  // Sides
  buy: '買い',
  sell: '売り',
  mairukaiduo: '買い / ロング',
  maichukaikong: '売り / ショート',

  // Order types and prices
  xianjiajiaoy: '指値',
  shijia: '成行価格',
  weituoshuliang: '注文数量',
  weituojiage: '注文価格',
  newP: '直近',
  markPrice: 'マーク価格',
  limitMark: 'マーク',
  couponSwapTrial: '体験資金',
  limitProfitPrice: '利確トリガー',
  limitProfitEntrustPrice: '利確注文',
  limitLossPrice: '損切りトリガー',
  limitLossEntrustPrice: '損切り注文',

  // Status
  weichengj: '未約定',
  bufchengj: '一部約定',
  compcleted: '約定済み',
  rescinded: '取消済み',
  chaoshiquxiaodindan: '期限切れ',
  fail: '失敗',
  manualCancel: '手動で取消',
  autoCancel: '自動で取消',
  chexiaochenggong: '注文を取り消しました',

  // Links to trading
  goTrade: '取引する',
  yuebuzu: '残高不足',
}
