/*
 * Chinese statuses and labels for the list and details of orders between members.
 */
import type * as en from '../../en/web/c2cOrders'

/**
 * youProof and theirProof depend on who is looking, so the same evidence changes label between
 * buyer and seller.
 */
export const c2cOrders: typeof en.c2cOrders = {
  daifukuan: '待付款',
  dengdaifangbi: '待放币',
  shensuzhong: '申诉中',
  buyerCancelled: '买家已取消',
  jiaoywc: '已完成',
  unPrice: '单价',
  quxiaodingdan: '取消订单',
  dingdanhao: '订单号',

  goumaixunibi: '购买',
  chushouxunibi: '出售',
  haveSold: '已出售',
  weixin: '微信',
  youProof: '我的凭证',
  theirProof: '对方的凭证',
}
