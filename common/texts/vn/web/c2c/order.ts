/*
 * Holds the Vietnamese wording of a C2C order from payment to release, cancellation or appeal.
 * Buyer and seller see different sentences about the same step, so a change to one side usually
 * needs a look at the other. The warnings carry the rules of the trade: released coins can't be
 * taken back, and cancelling after payment returns the coins to a seller who already has the
 * money. The type import is erased at run time and serves to check the keys against English.
 */
import type * as en from '../../../en/web/c2c/order'

/**
 * Several values are fragments around a countdown. With 09:30 left and USDT, waitSellTime, the
 * time and waitSellTime2 read "Người bán còn 09:30 để mở khóa USDT cho bạn", which is why the
 * second part starts in lower case; waitBuyTip and sellWasSendTip are worded the same way. The
 * text of otherWay has to fit where {pay} stands, as in "Trả tiền cho người bán: theo thông tin
 * bên dưới". Here "entrust" in a key stands for an advertisement, "quảng cáo", whereas "đơn" is
 * the order.
 */
export const order: typeof en.order = {
  buyer: 'Người mua',
  seller: 'Người bán',
  entrustOrder: {
    order: 'Đơn từ quảng cáo của bạn',
  },
  yourSellntrust: 'Quảng cáo bán của bạn',
  yourBuyEntrust: 'Quảng cáo mua của bạn',

  plsUserPay: 'Trả tiền cho người bán: {pay}',
  // Replaces an unknown payment type
  otherWay: 'theo thông tin bên dưới',
  payTimecount: 'Thời gian còn lại:',
  waitBuy: 'Đang chờ người mua trả tiền',
  waitBuyTip: 'còn lại để người mua trả tiền',
  waitSell: 'Đang chờ người bán mở khóa coin',
  waitSellTime: 'Người bán còn',
  waitSellTime2: 'để mở khóa {coin} cho bạn',
  coinSellEnd: 'Người bán đã quá hạn. Nếu tiền đã rời tài khoản của bạn, bạn có thể khiếu nại.',
  sellWasSend: 'Người mua đã trả tiền',
  sellWasSendTip: 'để kiểm tra tài khoản và mở khóa coin',
  coinEnd: 'Người mua vẫn đang chờ. Hãy kiểm tra tài khoản, rồi mở khóa coin hoặc khiếu nại.',

  sellFinish: 'Đã trả tiền',
  reciveAndPay: 'Mở khóa coin',
  releaseLater: 'Bạn có thể mở khóa coin sau khi người mua trả tiền.',
  checkEntrustOrder: 'Xem quảng cáo',
  toProperty: 'Xem tài sản',
  chat: 'Trò chuyện',
  keep: 'Giữ lại',

  payProcess: 'Cách trả tiền',
  orderInfo: 'Thông tin đơn',
  payStep1: 'Trả tiền bên ngoài ứng dụng: {pay}',
  exchangeForSell: 'Chuyển đúng',
  sellPaymentTip: 'Hãy trả từ tài khoản đứng tên bạn. Tiền từ người khác có thể bị trả lại.',
  exchangePhoto: 'Thêm ảnh thanh toán',
  stillUploading: 'Có tệp chưa tải lên xong. Vui lòng đợi một chút, gửi lại hoặc xóa tệp đó.',

  ifConfirm: 'Bạn đã chuyển tiền chưa?',
  ifIConfirm: 'Tôi đã trả số tiền này ({pay})',
  confirmPay: 'Báo cho người bán',
  declared: 'Người bán đã biết bạn trả tiền',

  wasRecive: 'Tiền này đã đến chưa?',
  reviceTip:
    'Hãy xem chính tài khoản của bạn, đừng tin ảnh hay tin nhắn. Coin đã mở khóa không lấy lại được.',
  released: 'Coin đã đến tay người mua',

  total: 'Tổng tiền',
  payMethod: 'Cách thanh toán',
  sellReciveAccount: 'Tài khoản người bán',
  accountName: 'Tài khoản của bạn',
  entrustNo: 'Mã quảng cáo',
  entrustType: 'Quảng cáo của bạn',
  entrustPay: 'Bằng chứng thanh toán',

  c2cUserCancel: 'Người mua đã hủy đơn này.',
  c2cAutoCancel: 'Người mua không trả tiền kịp nên đơn đã bị hủy.',
  paidTooLate: {
    question: 'Bạn đã trả tiền rồi?',
    advice:
      'Đừng trả lần nữa và hãy giữ biên lai. Gửi biên lai cùng mã đơn cho bộ phận hỗ trợ: họ sẽ giải quyết với người bán.',
    write: 'Gửi yêu cầu hỗ trợ',
  },
  giveBuyer: 'Coin thuộc về người mua',
  reciveSeller: 'Coin trả lại cho người bán',

  selectCancel: 'Vì sao bạn muốn hủy?',
  cancelReason: {
    noNeed: 'Tôi không cần coin nữa',
    cantPay: 'Tôi không dùng được cách thanh toán của người bán',
    refused: 'Tài khoản người bán không nhận được tiền',
    wantsMore: 'Người bán đòi thêm tiền',
    other: 'Lý do khác',
  },
  ownReason: 'Lý do là gì?',
  noReason: 'Vui lòng ghi lý do',
  cancelOrder: 'Đừng bao giờ hủy sau khi đã trả tiền: coin sẽ về tay người bán, người đã có tiền của bạn.',
  confirmCancel: 'Bạn chưa trả tiền và muốn hủy đơn này?',
}
