/*
 * Gives the home screen its Vietnamese texts, from the balance and deposit choices to greetings
 * and payments to merchants. The payment texts cover a whole course: get a code, enter it, pay,
 * and the cases that stop it, such as a low balance or no phone number.
 */
import type * as en from '../en/home'

/**
 * congratulations ends without a full stop, so that what was received can follow it, and
 * redYourAsstes then names the spot wallet as the place it went to. payMismatch tells the user not
 * to pay, so a translation must keep that instruction and not merely report a mismatch.
 */
export const home: typeof en.home = {
  showAmounts: 'Hiện số tiền',
  hideAmounts: 'Ẩn số tiền',
  currencyChoice: 'Tiền tệ',
  scan: 'Quét mã',
  messagesOf: 'Tin nhắn',
  deposit: 'Nạp',
  guestHeading: 'An tâm giao dịch tiền mã hóa',
  guestLine: 'Đăng nhập để xem tài sản, giao dịch và theo dõi cặp yêu thích.',
  giftCenter: 'Phần thưởng',
  cameraRefused: 'Ứng dụng chưa được phép dùng camera. Hãy cho phép trong cài đặt điện thoại.',

  // Deposit methods
  rechargeTitle: 'Nạp tiền',
  hasCoin: 'Tôi đã có coin',
  noHasCoin: 'Tôi chưa có coin',
  buyCryptoCoin: 'Mua nhanh',
  buyCryptoTip: 'Nhập số tiền, nhận giá tốt nhất',
  buyC2CCoin: 'Giao dịch C2C',
  buyC2CTip: 'Tự chọn người bán, miễn phí',
  c2cBuyTitle: 'Mua coin',
  c2cMixed: 'Quầy OTC',
  c2cMixedFee: 'Cho khoản lớn',
  BuyCrypto: 'Mua trực tiếp từ sàn',
  c2cZeroFee: 'Sàn bán trực tiếp, miễn phí',

  // Greetings
  congratulations: 'Chúc mừng! Bạn đã nhận',
  redYourAsstes: 'Đã vào ví giao ngay của bạn.',
  toSee: 'Xem',
  registerActivityH: 'Chào mừng đến với Tarvello',
  registerActivityNew: 'Phần thưởng cho thành viên mới',
  registerActivityUnlock: 'Hoàn thành vài bước đầu tiên để nhận.',
  toCheck: 'Xem phần thưởng',

  // Payments to merchants
  payDetail: 'Thanh toán',
  paySuccess: 'Đã thanh toán',
  orderInfo: 'Cửa hàng',
  paymethod: 'Từ tài khoản',
  accountValue: 'Khả dụng',
  phoneAuth: 'Mã gửi đến điện thoại',
  plsInputCode: 'Nhập mã',
  paySelect: 'Số dư không đủ. Hãy nạp thêm trước.',
  payMismatch: 'Mã này không khớp với đơn hàng. Vui lòng đừng thanh toán.',
  getPayCode: 'Vui lòng lấy mã trước. Sàn sẽ xác nhận số tiền của đơn này cùng với mã.',
  paymentNow: 'Thanh toán',
  toBuy: 'Nạp tiền',
  phoneNeeded: 'Hãy thêm số điện thoại trước',
  phoneNeededInfo: 'Thanh toán được xác nhận bằng mã gửi đến điện thoại của bạn.',
  bindPhone: 'Thêm số điện thoại',
}
