/*
 * Supplies the Japanese texts for news about orders with other members, where the buyer pays first
 * and the seller then releases the coins.
 */
import type * as en from '../en/news'

/**
 * paidDuringPause needs both ${hours} and ${minutes}; the similar sentences in codes.ts call the
 * first one ${hour}.
 */
export const news: typeof en.news = {
  // Orders with other members
  noticationreply: '返信',
  noticationSellChat: '売り手からメッセージが届きました',
  noticationBuyChat: '買い手からメッセージが届きました',
  toSellCoin: 'リリース',
  noticationSell: '買い手が支払いました。入金を確認してリリースしてください',
  noticationSellMechant: '買い手が支払いました。入金を確認してリリースしてください',
  paidDuringPause: '買い手が支払いました。コインは${hours}時間${minutes}分後にリリースできます',
  noticationMechantSellEntrust: '自分の売却広告',
  noticationPay: '支払う',
  noticationBuy: '売り手があなたの支払いを待っています',
  noticationBuyMechant: '売り手があなたの支払いを待っています',
  noticaitonMechantBuyEntrust: '自分の購入広告',
  wenxintishi: 'ご確認ください',
  toConfirmPay: '買い手が支払いました。入金を確認して、コインをリリースしてください。',
}
