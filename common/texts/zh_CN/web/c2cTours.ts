/*
 * Chinese texts for the guided tours that a buyer and a seller see on an order.
 */
import type * as en from '../../en/web/c2cTours'

/**
 * A title and its description share a number, such as t1 and d1. The selling tour has just the
 * pair numbered 2.
 */
export const c2cTours: typeof en.c2cTours = {
  termGuid: {
    next: '下一步',
  },
  c2cBuyGuid: {
    t1: '联系卖家',
    d1: '订单完成前，您可以在这里与卖家沟通。',
    t2: '向此账户支付该金额',
    d2: '请使用您自己的银行或支付应用付款，点击即可复制。',
    t3: '保留付款截图',
    d3: '如有争议，付款截图能帮助您证明。',
    t4: '告知已付款',
    d4: '卖家收到通知后才会放币。',
  },
  c2cSellGuid: {
    t2: '在这里放币',
    d2: '买家付款且您确认到账后，点击此按钮放币。',
  },
}
