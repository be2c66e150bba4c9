/*
 * Names the app's shortcuts in Vietnamese, together with the catalog groups, the user's page and
 * the shortcut editor. The web texts don't take in this module.
 */
import type * as en from '../en/service'

/**
 * recharge and withdraw are plain strings here but groups of texts in the money module, so
 * spreading both modules into one object would lose one or the other. reset, default and save are
 * questions put to the user, not button labels; default also states the rule that at least one
 * shortcut must remain.
 */
export const service: typeof en.service = {
  // Titles of shortcuts
  transfer: 'Chuyển',
  recharge: 'Nạp',
  withdraw: 'Rút',
  bill: 'Lịch sử',
  otc: 'Mua nhanh',
  spot: 'Giao ngay',
  futures: 'Hợp đồng',
  finance: 'Sinh lời',
  invite: 'Mời bạn bè',
  reward: 'Phần thưởng',
  redPackage: 'Lì xì',
  blind: 'Hộp bí ẩn',
  coupon: 'Phiếu ưu đãi',
  rewardRecord: 'Lịch sử thưởng',
  p2p: 'Giao dịch C2C',
  quote: 'Thị trường',
  spotEntrust: 'Lệnh giao ngay',
  futuresEntrust: 'Lệnh hợp đồng',
  newCoin: 'Niêm yết mới',
  notice: 'Thông báo',
  help: 'Trợ giúp',
  community: 'Cộng đồng',
  message: 'Tin nhắn',
  customer: 'Hỗ trợ trực tuyến',
  ticket: 'Yêu cầu hỗ trợ',
  kyc: 'Xác minh',
  setup: 'Tùy chọn',
  safe: 'Bảo mật',
  trading: 'Cài đặt giao dịch',
  network: 'Đường truyền',
  edit: 'Chỉnh sửa',
  all: 'Tất cả dịch vụ',

  // Groups of the catalog
  common: 'Thường dùng',
  rewardService: 'Phần thưởng',
  tradeService: 'Giao dịch',
  helpService: 'Trợ giúp',
  otherService: 'Khác',

  // The user's page
  account: 'Tài khoản',
  accountSafe: 'Bảo mật tài khoản',
  fastSetup: 'Lối tắt',
  moreService: 'Thêm dịch vụ',

  // Editor
  service: 'Lối tắt',
  customerEdit: 'Lối tắt của tôi',
  tapToSort: 'Kéo để sắp xếp lại',
  add: 'Hiện ở Trang chủ',
  reset: 'Khôi phục các lối tắt mặc định?',
  default: 'Cần ít nhất một lối tắt. Khôi phục mặc định?',
  save: 'Lưu các thay đổi?',
}
