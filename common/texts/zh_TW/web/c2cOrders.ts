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
}
