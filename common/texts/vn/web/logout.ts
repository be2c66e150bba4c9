/*
 * Leads a member through closing an account in Vietnamese: the consequences, the requirements
 * still unmet, and the confirmation by code or password.
 */
import type * as en from '../../en/web/logout'

/**
 * Very small balances are lost according to aftermath2, while larger ones block the closure
 * through assets; the two texts describe different amounts and don't contradict each other. What
 * is given up is listed once more by givesUp in place of {coins}. The space at the end of csUs
 * keeps the question apart from the cs link behind it.
 */
export const logout: typeof en.logout = {
  name: 'Đóng tài khoản',
  result: 'Bạn không thể hoàn tác việc này.',
  aftermath1: 'Bạn không thể đăng nhập nữa và mọi thiết bị sẽ bị đăng xuất.',
  aftermath2: 'Phiếu ưu đãi, phần thưởng và số dư rất nhỏ sẽ mất.',
  aftermath3: 'Bạn không xem được lịch sử nữa. Hãy lưu lại những gì cần thiết.',
  aftermath4: 'Số điện thoại và email có thể dùng cho tài khoản mới.',
  iknow: 'Tôi hiểu việc này có nghĩa gì',

  // Requirements
  resultFail: 'Chưa thể đóng tài khoản',
  reasonList: 'Trước tiên, hãy xử lý những việc sau:',
  positions: 'Bạn còn vị thế đang mở.',
  orders: 'Còn lệnh hoặc yêu cầu rút tiền chưa hoàn tất.',
  awaited: 'Vẫn còn đơn hàng, quảng cáo hoặc khiếu nại đang mở, hoặc có lì xì đang trên đường đến bạn.',
  earnings: 'Bạn còn tài sản trong sản phẩm sinh lời.',
  assets: 'Tài khoản vẫn còn tiền. Hãy rút ra trước.',
  locked: 'Cài đặt bảo mật vừa thay đổi trong 24 giờ qua.',
  auditing: 'Giấy tờ của bạn đang được xét duyệt.',
  ok: 'Đã hiểu',

  // Confirming the identity
  begin: 'Xác nhận đó là bạn',
  selectVerify: 'Gửi mã đến đâu?',
  csUs: 'Không dùng được cách nào? ',
  cs: 'Liên hệ hỗ trợ',
  confirm: 'Tiếp tục',
  plsUsePhone: 'Chúng tôi sẽ gửi mã đến điện thoại của bạn',
  plsUseMail: 'Chúng tôi sẽ gửi mã đến email của bạn',
  getCode: 'Gửi mã',
  loginPassword: 'Mật khẩu đăng nhập',
  givesUp: 'Bạn sẽ mất những gì còn trong tài khoản: {coins}.',
  logoutSuccess: 'Tài khoản của bạn đã được đóng',
}
