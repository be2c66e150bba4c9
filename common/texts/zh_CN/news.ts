/*
 * Chinese notices that tell a member what a trade with another member needs next: a reply, a
 * payment or the release of coins.
 */
import type * as en from '../en/news'

/**
 * noticationSell, noticationSellMechant and toConfirmPay share one sentence, so reword them
 * together. With 2 and 5, paidDuringPause ends in "2 小时 5 分钟后放币".
 */
export const news: typeof en.news = {
  // Orders with other members
  noticationreply: '回复',
  noticationSellChat: '卖家给您发来一条消息',
  noticationBuyChat: '买家给您发来一条消息',
  toSellCoin: '去放币',
  noticationSell: '买家已付款，请确认到账后放币',
  noticationSellMechant: '买家已付款，请确认到账后放币',
  paidDuringPause: '买家已付款，您可在 ${hours} 小时 ${minutes} 分钟后放币',
  noticationMechantSellEntrust: '我的出售广告',
  noticationPay: '去付款',
  noticationBuy: '卖家正在等待您付款',
  noticationBuyMechant: '有卖家正在等待您付款',
  noticaitonMechantBuyEntrust: '我的购买广告',
  wenxintishi: '温馨提示',
  toConfirmPay: '买家已付款，请确认到账后放币',
}
