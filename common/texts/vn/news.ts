/*
 * Phrases in Vietnamese the notices that buyers and sellers get about orders with other members.
 */
import type * as en from '../en/news'

/**
 * The seller's texts ask to check the money first and unlock the coin second; keep that order.
 * paidDuringPause holds ${hours} and ${minutes} as literal text: 1 and 30 should give "sau 1 giờ
 * 30 phút".
 */
export const news: typeof en.news = {
  // Orders with other members
  noticationreply: 'Trả lời',
  noticationSellChat: 'Người bán vừa nhắn tin cho bạn',
  noticationBuyChat: 'Người mua vừa nhắn tin cho bạn',
  toSellCoin: 'Mở khóa',
  noticationSell: 'Người mua đã trả tiền. Kiểm tra rồi mở khóa coin.',
  noticationSellMechant: 'Người mua đã trả tiền. Kiểm tra rồi mở khóa coin.',
  paidDuringPause: 'Người mua đã trả tiền. Bạn có thể mở khóa coin sau ${hours} giờ ${minutes} phút.',
  noticationMechantSellEntrust: 'Quảng cáo bán của tôi',
  noticationPay: 'Thanh toán',
  noticationBuy: 'Người bán đang chờ bạn thanh toán',
  noticationBuyMechant: 'Người bán đang chờ bạn thanh toán',
  noticaitonMechantBuyEntrust: 'Quảng cáo mua của tôi',
  wenxintishi: 'Lưu ý',
  toConfirmPay: 'Người mua đã trả tiền. Hãy kiểm tra tiền đã về rồi mở khóa coin.',
}
