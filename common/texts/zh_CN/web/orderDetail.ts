/*
 * Simplified Chinese labels for the details of a single order.
 */
import type * as en from '../../en/web/orderDetail'

/**
 * weituoshijian labels when the order was placed and submitTime when it was executed, so go by the
 * texts when choosing a key.
 */
export const orderDetail: typeof en.orderDetail = {
  entrustDetail: '委托详情',
  buyPing: '买入平空',
  sellPing: '卖出平多',
  jiaoyizhuabgtai: '状态',
  entrustType: '委托类型',
  zhiyingzhisun: '计划委托',
  chufajiage: '触发价格',
  yichengjiaoshul: '已成交数量',
  chengjiaozhuanjia: '成交均价',
  entrustAmount: '委托金额',
  amountCompleted: '成交金额',
  weituoshijian: '委托时间',
  submitTime: '成交时间',
  lastPrice: '成交价',
  revoke: '撤单',
}
