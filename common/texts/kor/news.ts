/*
 * Korean notices about orders between members, worded for whichever side has to act next: the
 * buyer pays, then the seller checks the payment and sends the coins.
 */
import type * as en from '../en/news'

/**
 * paidDuringPause stands in ordinary quotes, so JavaScript does not fill in its hours and minutes;
 * the markers stay in the string.
 */
export const news: typeof en.news = {
  // Orders with other members
  noticationreply: '답장',
  noticationSellChat: '판매자가 메시지를 보냈습니다',
  noticationBuyChat: '구매자가 메시지를 보냈습니다',
  toSellCoin: '코인 전송',
  noticationSell: '구매자가 입금했습니다. 확인한 뒤 코인을 보내 주세요',
  noticationSellMechant: '구매자가 입금했습니다. 확인한 뒤 코인을 보내 주세요',
  paidDuringPause: '구매자가 입금했습니다. ${hours}시간 ${minutes}분 후에 코인을 보낼 수 있습니다',
  noticationMechantSellEntrust: '내 판매 광고',
  noticationPay: '입금하기',
  noticationBuy: '판매자가 입금을 기다리고 있습니다',
  noticationBuyMechant: '판매자가 입금을 기다리고 있습니다',
  noticaitonMechantBuyEntrust: '내 구매 광고',
  wenxintishi: '안내',
  toConfirmPay: '구매자가 입금했습니다. 입금을 확인한 뒤 코인을 보내 주세요.',
}
