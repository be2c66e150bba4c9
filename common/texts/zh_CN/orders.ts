/*
 * Chinese vocabulary for orders: sides, types, prices, statuses and the links that lead to
 * trading.
 */
import type * as en from '../en/orders'

/**
 * A trigger price starts a take-profit or stop-loss order, and the matching entrust price is what
 * that order is then placed at. manualCancel and autoCancel tell a cancellation by the user from
 * one by the system.
 */
export const orders: typeof en.orders = {
  // Sides
  buy: '买入',
  sell: '卖出',
  mairukaiduo: '买入开多',
  maichukaikong: '卖出开空',

  // Order types and prices
  xianjiajiaoy: '限价委托',
  shijia: '市价',
  weituoshuliang: '委托数量',
  weituojiage: '委托价格',
  newP: '最新价',
  markPrice: '标记价格',
  limitMark: '标记价',
  couponSwapTrial: '体验金',
  limitProfitPrice: '止盈触发价',
  limitProfitEntrustPrice: '止盈委托价',
  limitLossPrice: '止损触发价',
  limitLossEntrustPrice: '止损委托价',

  // Status
  weichengj: '未成交',
  bufchengj: '部分成交',
  compcleted: '完全成交',
  rescinded: '已撤销',
  chaoshiquxiaodindan: '超时取消',
  fail: '委托失败',
  manualCancel: '手动撤销',
  autoCancel: '系统撤销',
  chexiaochenggong: '撤单成功',

  // Links to trading
  goTrade: '去交易',
  yuebuzu: '余额不足',
}
