/*
 * Gives the Vietnamese texts for buying and selling coins through a partner, along with a short
 * tour of the form. The wording follows an order from the form through the price check and payment
 * to its details, status and actions. A purchase is paid on the partner's page, while a sale pays
 * out to a bank card, so the two directions need different status remarks.
 */
import type * as en from '../../en/web/desks'

/**
 * The init and arrive labels form pairs: the first names what was ordered, the second what was
 * matched, such as "Số lượng" and "Số lượng khớp". The value of backStatusRemarkTitle is in plain
 * quotes, so "${coin}" is literal text to be replaced later and not a template expression; turning
 * the quotes into backticks would make it look for a variable named coin. The space at the end of
 * whyFailed separates the reason that follows. In confirmSellDescription the user is told that
 * confirming sends the coins away, so the question about the bank account has to stay in front.
 */
export const desks: typeof en.desks = {
  // The form
  buyWhat: 'Mua {what}',
  sellWhat: 'Bán {what}',
  woyaozhifu: 'Bạn trả',
  woyaochushou: 'Bạn bán',
  wojiangshoudao: 'Bạn nhận',
  cankaojia: 'Giá',
  keshou: 'Có thể bán',
  bunengdayuyue: 'Không vượt quá số dư',
  c2cDisabled: 'Quầy này đang tạm đóng. Vui lòng thử lại sau.',
  otcIndexBuyTip: 'Bạn thanh toán trên trang của đối tác.',
  otcIndexTip: 'Số bạn nhận đã trừ phí {free}.',
  collectBankCard: 'Tiền được chuyển tới',
  beforeSell: 'Trước khi bán, hãy thêm thẻ ngân hàng để nhận tiền.',
  quluru: 'Thêm thẻ',
  suoyouhuobi: 'Chọn coin',

  // Before an order
  shoudao: 'Bạn nhận',
  zhifu: 'Bạn trả',
  dialogWarning: 'Giá chỉ có hiệu lực trong thời gian ngắn. Vui lòng tiếp tục ngay.',
  pipeishangjia: 'Đã tìm thấy đối tác. Thanh toán xong, coin sẽ về ngay.',
  xuanzeshangjia: 'Đến trang thanh toán',
  orderSuccess: 'Đã đặt đơn',
  orderSent: 'Đã đặt đơn. Hãy mở danh sách đơn để xem bước tiếp theo.',
  chakanxiangqing: 'Xem đơn',
  badPayLink: 'Không mở được trang thanh toán của đối tác. Vui lòng liên hệ hỗ trợ.',
  confirmChangeRate: 'Giá đã thay đổi. Vui lòng kiểm tra lại số tiền.',
  qingxuanzezhifufangshi: 'Cách thanh toán',
  xuanzeskfs: 'Cách nhận tiền',
  zanbuzhichi: 'Chưa hỗ trợ',
  qianwangshezhi: 'Thêm thẻ',

  // Order details
  BuyCrypto: 'Mua nhanh',
  kuaijiemaibi: 'Bán nhanh',
  dingdanxiangqing: 'Chi tiết đơn',
  zongjia: 'Tổng',
  initUnitPrice: 'Giá',
  arriveUnitPrice: 'Giá khớp',
  initCoinAmount: 'Số lượng',
  arriveCoinAmount: 'Số lượng khớp',
  initLegalAmount: 'Tổng',
  arriveLegalAmount: 'Thành tiền khớp',
  shoukuanfangshi: 'Nhận tiền qua',
  shoukuanzhanghao: 'Số tài khoản',
  sellerNickname: 'Người bán',
  buyerNickname: 'Người mua',

  // Order status
  nonePaymentMethod: 'Chưa có tài khoản nhận tiền. Vui lòng liên hệ hỗ trợ.',
  jiaoychg: 'Hoàn tất',
  transactionFail: 'Thất bại',
  waitConfirm: 'Chờ xác nhận tiền',
  waitPay: 'Chờ chuyển tiền',
  returned: 'Đã hoàn lại',
  yiquxiaoSell: 'Bị từ chối',
  whyFailed: 'Lý do thất bại: ',
  waitBuyerPay: 'Đang chờ bạn thanh toán',
  waitConfirmStatusRemarkTitle: 'Tiền đã được chuyển',
  waitConfirmStatusRemarkText: 'Hãy kiểm tra tài khoản ngân hàng và xác nhận khi tiền đã về.',
  waitProcessStatusRemarkTitle: 'Đang chờ đối tác chuyển tiền',
  waitProcessStatusRemarkText: 'Thường chỉ mất vài phút. Bạn có thể rời trang này.',
  backStatusRemarkTitle: '${coin} đã được hoàn lại vào tài khoản',
  appealStatusRemarkTitle: 'Bộ phận hỗ trợ đang xem xét đơn này',
  appealStatusRemarkText: 'Nếu mọi việc đã ổn, bạn có thể rút khiếu nại.',
  questionsOrderContactCustomerService: 'Có thắc mắc về đơn này? Hãy liên hệ hỗ trợ.',

  // Actions
  goPay: 'Thanh toán',
  querendaozhang: 'Tôi đã nhận tiền',
  confirmSellDescription: 'Tiền đã về tài khoản ngân hàng chưa? Xác nhận xong, coin sẽ được chuyển đi.',
  confirmSell: 'Đã nhận tiền',
  appealCancel: 'Rút khiếu nại',
  appealCancelSuccess: 'Đã rút khiếu nại',

  // Bank card for sales
  yinhangkaguanli: 'Số thẻ',
  saveCard: 'Lưu',
  qingshuruyinhangzhanghu: 'Nhập số thẻ',
  qingshurukaihuyinhanh: 'Nhập tên ngân hàng',
}

/**
 * A title t and its explanation d share a number. Steps 1 and 2 belong together: the user fills in
 * either the money or the coins, and d2 says that the other figure is worked out.
 */
export const otcGuid: typeof en.otcGuid = {
  t1: 'Số tiền bạn trả',
  d1: 'Nhập số tiền bạn muốn chi.',
  t2: 'Số lượng bạn nhận',
  d2: 'Hoặc nhập số lượng coin bạn muốn. Con số kia sẽ tự tính.',
  t3: 'Các đơn của bạn',
  d3: 'Mọi đơn và tiến độ đều ở đây.',
}
