/*
 * Labels the details of a trading order in Vietnamese, where "entrust" means an order, "lệnh".
 */
import type * as en from '../../en/web/orderDetail'

/**
 * Buying closes a short position and selling closes a long one, so buyPing says Short and sellPing
 * says Long.
 */
export const orderDetail: typeof en.orderDetail = {
  entrustDetail: 'Chi tiết lệnh',
  buyPing: 'Đóng Short',
  sellPing: 'Đóng Long',
  jiaoyizhuabgtai: 'Trạng thái',
  entrustType: 'Loại lệnh',
  zhiyingzhisun: 'Kích hoạt',
  chufajiage: 'Giá kích hoạt',
  yichengjiaoshul: 'Đã khớp',
  chengjiaozhuanjia: 'Giá khớp trung bình',
  entrustAmount: 'Giá trị lệnh',
  amountCompleted: 'Giá trị đã khớp',
  weituoshijian: 'Thời gian',
  submitTime: 'Thời gian',
  lastPrice: 'Giá',
  revoke: 'Hủy lệnh',
}
