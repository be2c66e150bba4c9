import type * as en from '../../en/web/fastBuying'

export const fastBuying: typeof en.fastBuying = {
  'fast-coin-buying': {
    'fast-trade': 'Giao dịch nhanh',
    'input-amount': 'Nhập số',
    'less-than': 'ít nhất',
    'greater-than': 'nhiều nhất',
    'choose-payment': 'Chọn cách thanh toán',
    'choose-sale-payment': 'Chọn cách nhận tiền',
    max: 'Bán tất cả',
    limitBuy: 'Giao dịch nhanh chỉ dành cho thành viên đã xác minh bằng căn cước.',
    'zero-fee': 'Miễn phí',
    'best-price': 'Giá tốt nhất',
    unBindPayment: 'Chưa có tài khoản loại này',
    bindPayment: 'Đã thêm tài khoản',
    'account-create': 'Thêm',
    modify: 'Sửa',
    modifyBankCard: 'Sửa thẻ',
    'choose-account': 'Chọn thẻ',
    'purchase-detail': 'Kiểm tra lệnh mua',
    'pay-channel': 'Qua',
    payTip: 'Hãy trả từ tài khoản đứng tên bạn. Khoản trả từ người khác sẽ bị hoàn lại.',
    'sales-confirm': 'Kiểm tra lệnh bán',
    'sales-tips': 'Tiền mã hóa được giữ lại cho đến khi bạn nhận được tiền.',
  },
}
