/*
 * Supplies the Vietnamese texts of quick buying and selling, including limits, payment accounts
 * and the final check of an order.
 */
import type * as en from '../../en/web/fastBuying'

/**
 * The group and some keys contain hyphens and therefore need quotes. The keys less-than and
 * greater-than name the wrong input, but the texts state the limit: 50 entered against a minimum
 * of 100 calls for "Nhập ít nhất 100". In refundTip, "đó" points back to the account that
 * unBindPayment says is absent, so the two make sense together.
 */
export const fastBuying: typeof en.fastBuying = {
  'fast-coin-buying': {
    transfer: 'Chuyển vào',
    unfinished: 'Bạn còn đơn chưa hoàn tất.',
    toFinish: 'Xử lý ngay',
    'less-than': 'Nhập ít nhất {amount}',
    'greater-than': 'Nhập nhiều nhất {amount}',
    'choose-payment': 'Chọn cách thanh toán',
    'choose-sale-payment': 'Chọn cách nhận tiền',
    max: 'Bán tất cả',
    limitBuy:
      'Mua nhanh và bán nhanh chỉ dành cho thành viên đã xác minh bằng căn cước. Nếu dùng hộ chiếu, bạn có thể mua bán trong Giao dịch C2C.',
    'zero-fee': 'Miễn phí',
    nobody: 'Hiện không có ai giao dịch số tiền này. Hãy thử số khác.',
    'best-price': 'Giá tốt nhất',
    unBindPayment: 'Chưa có tài khoản loại này',
    refundTip: 'Nếu giao dịch không thành, tiền sẽ hoàn về đó. Hãy thêm trước khi mua.',
    bindPayment: 'Đã thêm tài khoản',
    'account-create': 'Thêm',
    modify: 'Sửa',
    modifyBankCard: 'Sửa thẻ',
    'choose-account': 'Chọn thẻ',
    'purchase-detail': 'Kiểm tra đơn mua',
    payWay: 'Cách thanh toán',
    'pay-channel': 'Kênh giao dịch',
    payTip: 'Hãy trả từ tài khoản đứng tên bạn. Khoản trả từ người khác sẽ bị hoàn lại.',
    'sales-confirm': 'Kiểm tra đơn bán',
    'sales-tips': 'Coin được giữ lại cho đến khi bạn nhận được tiền.',
  },
}
