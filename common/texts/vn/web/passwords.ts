/*
 * Holds the Vietnamese texts for choosing, resetting and changing the login password and for the
 * separate transaction password. Resetting or changing the login password stops transfers of
 * assets for 24 hours, which the user learns beforehand and, for a change, has to acknowledge by
 * ticking a box.
 */
import type * as en from '../../en/web/passwords'

/**
 * The two passwords have different rules. A login password takes 8 to 32 characters according to
 * passwordRule1, a transaction password 8 to 12 letters and digits according to passvail, so one
 * of 14 characters suits the first but not the second. These figures are plain text and have to be
 * edited along with the checks they describe.
 */
export const passwords: typeof en.passwords = {
  // Choose a password
  createPassword: 'Đặt mật khẩu mới',
  newPassword: 'Hãy chọn mật khẩu bạn không dùng ở nơi khác',
  zaicishuruxinmima: 'Nhập lại mật khẩu mới',
  passwordRule1: 'Từ 8 đến 32 ký tự',
  passwordRule2: 'Có ít nhất một chữ thường',
  passwordRule3: 'Có ít nhất một chữ hoa',
  passwordRule4: 'Có ít nhất một chữ số',
  jiaoybuyizhi: 'Mật khẩu không khớp',

  // Forgotten password
  limit24Hour: 'Để bảo vệ tài sản, bạn không thể chuyển tài sản đi trong 24 giờ sau khi đặt lại mật khẩu.',
  chongzhimima: 'Đặt lại mật khẩu',
  huoquyanzm: 'Nhận mã',
  backLogin: 'Quay lại đăng nhập',

  // Change the password
  changeLoginPwd: 'Đổi mật khẩu đăng nhập',
  yuanshidenglumima: 'Mật khẩu hiện tại',
  xindenglumima: 'Mật khẩu mới',
  '24hourChecked': 'Tôi hiểu rằng trong 24 giờ sau khi đổi mật khẩu không thể chuyển tài sản đi',
  oldpwd_no_null: 'Vui lòng nhập mật khẩu hiện tại',
  newpwd_no_null: 'Vui lòng nhập mật khẩu mới',
  newandold_no_null: 'Mật khẩu mới phải khác mật khẩu hiện tại',
  twopwd_is_diff: 'Mật khẩu không khớp',
  plsInputCode: 'Vui lòng nhập mã xác minh',
  qingxuanzhe: 'Vui lòng đánh dấu vào ô xác nhận',
  mimxiuggg: 'Đã cập nhật mật khẩu',
  setPassword: 'Đặt mật khẩu đăng nhập',
  noPassword: 'Bạn đang đăng nhập bằng mã và chưa có mật khẩu. Hãy đặt mật khẩu để tiếp tục.',

  // Transaction password
  setTransactionPassword: 'Đặt mật khẩu giao dịch',
  resetTransactionPassword: 'Đổi mật khẩu giao dịch',
  shezhizijinmimaTips: 'Mật khẩu giao dịch bảo vệ tài sản của bạn. Đừng dùng trùng với mật khẩu đăng nhập.',
  oldPassword: 'Mật khẩu hiện tại',
  quermim: 'Xác nhận mật khẩu',
  rememberPassword: 'Tôi đã nhớ mật khẩu',
  passvail: 'Dùng 8 đến 12 chữ cái và chữ số, gồm ít nhất một chữ hoa, một chữ thường và một chữ số',
  shezhichenggong: 'Đã lưu',
}
