/*
 * Names order sides, types, prices and states in Vietnamese, for use on its own and spread into
 * the web texts.
 */
import type * as en from '../en/orders'

/**
 * manualCancel and autoCancel say who cancelled, rescinded only that it happened. Of each
 * take-profit or stop-loss pair, one text labels the price that sets it off, the other the order
 * placed.
 */
export const orders: typeof en.orders = {
  // Sides
  buy: 'Mua',
  sell: 'Bán',
  mairukaiduo: 'Mua / Long',
  maichukaikong: 'Bán / Short',

  // Order types and prices
  xianjiajiaoy: 'Giới hạn',
  shijia: 'Giá thị trường',
  weituoshuliang: 'Số lượng',
  weituojiage: 'Giá lệnh',
  newP: 'Giá gần nhất',
  markPrice: 'Giá đánh dấu',
  limitMark: 'Giá đánh dấu',
  couponSwapTrial: 'Trải nghiệm',
  limitProfitPrice: 'Chốt lời tại',
  limitProfitEntrustPrice: 'Lệnh chốt lời',
  limitLossPrice: 'Cắt lỗ tại',
  limitLossEntrustPrice: 'Lệnh cắt lỗ',

  // Status
  weichengj: 'Chưa khớp',
  bufchengj: 'Khớp một phần',
  compcleted: 'Đã khớp',
  rescinded: 'Đã hủy',
  chaoshiquxiaodindan: 'Hết hạn',
  fail: 'Thất bại',
  manualCancel: 'Bạn đã hủy',
  autoCancel: 'Hệ thống hủy',
  chexiaochenggong: 'Đã hủy lệnh',

  // Links to trading
  goTrade: 'Giao dịch',
  yuebuzu: 'Số dư không đủ',
}
