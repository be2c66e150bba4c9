/*
 * Holds the Traditional Chinese labels of C2C orders: statuses, order fields, sides, and the
 * proofs of both parties.
 */
import type * as en from '../../en/web/c2cOrders'

export const c2cOrders: typeof en.c2cOrders = {
  daifukuan: '待付款',
  dengdaifangbi: '待放幣',
  shensuzhong: '申訴中',
  buyerCancelled: '買家已取消',
  jiaoywc: '已完成',
  unPrice: '單價',
  quxiaodingdan: '取消訂單',
  dingdanhao: '訂單編號',

  goumaixunibi: '購買',
  chushouxunibi: '出售',
  haveSold: '已出售',
  weixin: '微信',
  youProof: '我的憑證',
  theirProof: '對方的憑證',
}
