/*
 * Traditional Chinese wording shared by orders: sides, types, trigger and order prices, and
 * statuses.
 */
import type * as en from '../en/orders'

/**
 * Take-profit and stop-loss each have two prices: the trigger that sets the order off and the
 * price it is then placed at. Cancelling is told apart by its cause: timeout, user or system.
 */
export const orders: typeof en.orders = {
  // Sides
  buy: '買入',
  sell: '賣出',
  mairukaiduo: '買入開多',
  maichukaikong: '賣出開空',

  // Order types and prices
  xianjiajiaoy: '限價委託',
  shijia: '市價',
  weituoshuliang: '委託數量',
  weituojiage: '委託價格',
  newP: '最新價',
  markPrice: '標記價格',
  limitMark: '標記價',
  couponSwapTrial: '體驗金',
  limitProfitPrice: '止盈觸發價',
  limitProfitEntrustPrice: '止盈委託價',
  limitLossPrice: '止損觸發價',
  limitLossEntrustPrice: '止損委託價',

  // Status
  weichengj: '未成交',
  bufchengj: '部分成交',
  compcleted: '完全成交',
  rescinded: '已撤銷',
  chaoshiquxiaodindan: '逾時取消',
  fail: '委託失敗',
  manualCancel: '手動撤銷',
  autoCancel: '系統撤銷',
  chexiaochenggong: '撤單成功',

  // Links to trading
  goTrade: '去交易',
  yuebuzu: '餘額不足',
}
