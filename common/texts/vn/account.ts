/*
 * Holds the Vietnamese texts for the account page, the states of the identity check, the security
 * entries, the records and the introduction on the first start. The English type demands the same
 * keys, so a new text must be added in English and in each pack together.
 */
import type * as en from '../en/account'

/**
 * line keeps its final space, so that the number doesn't touch the word. The texts in guid are
 * nested and reached with a dot, as "guid.page1Tip". page2Tip promises that each withdrawal is
 * confirmed in two ways, which agrees with the verification text in codes.ts; change them
 * together.
 */
export const account: typeof en.account = {
  // The user
  welcomeToTarvello: 'Chào mừng bạn đến với Tarvello',
  ExitTheCurrentAccount: 'Đăng xuất',
  AboutTarvello: 'Về Tarvello',

  // Identity verification
  certified: 'Đã xác minh',
  audit: 'Đang duyệt',
  failureAudit: 'Bị từ chối',
  uncertified: 'Chưa xác minh',

  // Security
  anquanshezhi: 'Bảo mật',
  denglumima: 'Mật khẩu đăng nhập',
  modify: 'Đổi',
  unbound: 'Chưa liên kết',
  hasSetup: 'Đã bật',
  logoutName: 'Đóng tài khoản',

  // Records
  jiaoyijilu: 'Lịch sử giao dịch',
  spotBill: 'Lịch sử ví giao ngay',
  contractBill: 'Lịch sử ví hợp đồng',

  // Help
  messageCenter: 'Tin nhắn',

  // Footer of the C2C market
  c2cOrder: 'Đơn hàng',
  c2cMy: 'Của tôi',

  // API addresses, called lines. A number follows.
  line: 'Đường truyền ',

  // Introduction on the first start
  guid: {
    page1: 'Thị trường trong tay bạn',
    page1Tip: 'Giao ngay và hợp đồng với giá và biểu đồ trực tiếp',
    page1TipMini: 'Giá có thể tăng và cũng có thể giảm',
    page2: 'Tài khoản luôn là của bạn',
    page2Tip: 'Mỗi lần rút đều được xác nhận bằng hai cách',
    page2TipMini: 'Chúng tôi không bao giờ hỏi mật khẩu của bạn',
    page3: 'Tài sản nhàn rỗi vẫn sinh lời',
    page3Tip: 'Gửi coin chưa giao dịch vào gói linh hoạt hoặc cố định',
    page3TipMini: 'Lợi suất có thể thay đổi',
    page4: 'Hỗ trợ bằng ngôn ngữ của bạn',
    page4Tip: 'Tìm câu trả lời hoặc hỏi chúng tôi ngay trên trang của bạn',
    page4TipMini: 'Bạn cũng có thể đổi ngôn ngữ và tiền tệ tại đó',
    go: 'Bắt đầu',
    skip: 'Bỏ qua',
  },
}
