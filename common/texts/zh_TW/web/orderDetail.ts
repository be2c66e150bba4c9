/*
 * Holds the Traditional Chinese labels of an order's details.
 */
import type * as en from '../../en/web/orderDetail'

/**
 * `buyPing` and `sellPing` use the same words as `closeShort` and `closeLong` in `trading`; change
 * them together.
 */
export const orderDetail: typeof en.orderDetail = {
  entrustDetail: '委託詳情',
  buyPing: '買入平空',
  sellPing: '賣出平多',
  jiaoyizhuabgtai: '狀態',
  entrustType: '委託類型',
  zhiyingzhisun: '計劃委託',
  chufajiage: '觸發價格',
  yichengjiaoshul: '已成交數量',
  chengjiaozhuanjia: '成交均價',
  entrustAmount: '委託金額',
  amountCompleted: '成交金額',
  weituoshijian: '委託時間',
  submitTime: '成交時間',
  lastPrice: '成交價',
  revoke: '撤單',
}
