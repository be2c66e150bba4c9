/*
 * Words paying a shop or person by phone number in Vietnamese, up to the final check.
 */
import type * as en from '../../en/web/speedExchange'

/**
 * The warning in tip matters before paying, because a payment to a wrong number can't be recalled.
 */
export const speedExchange: typeof en.speedExchange = {
  toExchange: 'Trả qua số điện thoại',
  reciveMan: 'Người nhận',
  plsInputRecive: 'Nhập số điện thoại người nhận',
  plsInputAmount: 'Nhập số tiền',
  amount: 'Số tiền',
  plsSelectMerchant: 'Chọn cửa hàng',
  business: 'Cửa hàng',
  addInfo: 'Thêm ghi chú',
  info: 'Ghi chú',
  toTrade: 'Thanh toán',
  title: 'Kiểm tra thanh toán',
  paid: 'Đã thanh toán',
  tip: 'Hãy kiểm tra số của người nhận. Thanh toán không thể thu hồi.',
}
