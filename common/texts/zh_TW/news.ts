/*
 * Traditional Chinese wording for notices about orders with other members.
 */
import type * as en from '../en/news'

/**
 * noticationSell, noticationSellMechant and toConfirmPay carry the same sentence, so change them
 * together. paidDuringPause takes both ${hours} and ${minutes}.
 */
export const news: typeof en.news = {
  // Orders with other members
  noticationreply: '回覆',
  noticationSellChat: '賣家傳來一則訊息',
  noticationBuyChat: '買家傳來一則訊息',
  toSellCoin: '去放幣',
  noticationSell: '買家已付款，請確認入帳後放幣',
  noticationSellMechant: '買家已付款，請確認入帳後放幣',
  paidDuringPause: '買家已付款，您可在 ${hours} 小時 ${minutes} 分鐘後放幣',
  noticationMechantSellEntrust: '我的出售廣告',
  noticationPay: '去付款',
  noticationBuy: '賣家正在等待您付款',
  noticationBuyMechant: '有賣家正在等待您付款',
  noticaitonMechantBuyEntrust: '我的購買廣告',
  wenxintishi: '溫馨提示',
  toConfirmPay: '買家已付款，請確認入帳後放幣',
}
