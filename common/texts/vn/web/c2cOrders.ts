/*
 * Provides short Vietnamese labels for C2C orders: their states, the direction of the trade and
 * each side's proof.
 */
import type * as en from '../../en/web/c2cOrders'

/**
 * Keys must match the English ones exactly, whatever their spelling, because the type rejects a
 * missing or additional key.
 */
export const c2cOrders: typeof en.c2cOrders = {
  daifukuan: 'Chờ thanh toán',
  dengdaifangbi: 'Chờ mở khóa coin',
  shensuzhong: 'Đang khiếu nại',
  buyerCancelled: 'Người mua đã hủy',
  jiaoywc: 'Hoàn tất',
  unPrice: 'Đơn giá',
  quxiaodingdan: 'Hủy đơn',
  dingdanhao: 'Mã đơn',

  goumaixunibi: 'Mua coin',
  chushouxunibi: 'Bán coin',
  haveSold: 'Đã bán',
  weixin: 'WeChat',
  youProof: 'Bằng chứng của bạn',
  theirProof: 'Bằng chứng của đối phương',
}
