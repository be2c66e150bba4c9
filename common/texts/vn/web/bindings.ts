/*
 * Words in Vietnamese how a phone, an email address and an authenticator app are linked, changed
 * and switched off.
 */
import type * as en from '../../en/web/bindings'

/**
 * emailAddress is lower case because it goes inside sentences: modify becomes "Đổi địa chỉ email".
 * googleStep3 is for users whose authenticator is on the same phone, which can't scan its own
 * screen. saveValid labels switching the authenticator off, whatever its name suggests.
 */
export const bindings: typeof en.bindings = {
  // Phone and email
  /** Replaces "{type}" in sentences. */
  emailAddress: 'địa chỉ email',
  modify: 'Đổi {type}',
  shurshoujyanzm: 'Nhập mã SMS',

  // Authenticator
  shezhigoogle: 'Thiết lập ứng dụng xác thực',
  googleValidateText:
    'Ứng dụng xác thực tạo mã mới sau mỗi 30 giây, kể cả khi ngoại tuyến. Dù mật khẩu bị lộ, người khác cũng không thể đăng nhập.',
  noHasGoogle: 'Chưa có ứng dụng xác thực?',
  downGoogle: 'Hãy tải từ cửa hàng ứng dụng trên điện thoại.',
  googleStep1: 'Mở ứng dụng xác thực và thêm tài khoản.',
  googleStep2: 'Dùng ứng dụng quét mã QR này.',
  googleStep3: 'Ứng dụng nằm trên điện thoại này? Hãy sao chép khóa vào đó.',
  saveSecret: 'Lưu khóa này',
  secretTxt:
    'Nếu mất điện thoại, khóa này giúp bạn khôi phục mã. Hãy ghi lại và cất ở nơi chỉ mình bạn biết.',
  saved: 'Tôi đã lưu khóa',
  hasGoogleValid: 'Ứng dụng xác thực đang bật',
  setupGoogle: 'Yêu cầu mã khi bạn đăng nhập hoặc rút tiền',
  saveValid: 'Tắt ứng dụng xác thực',
  denglumima: 'Mật khẩu đăng nhập',
  authenticatorOff: 'Đã tắt ứng dụng xác thực',
}
