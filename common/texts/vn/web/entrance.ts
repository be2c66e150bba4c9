/*
 * Covers logging in, registering and verification codes in Vietnamese. Field hints begin with
 * "Nhập", while the messages for empty fields begin with "Vui lòng nhập", so similar texts are not
 * interchangeable.
 */
import type * as en from '../../en/web/entrance'

/**
 * Spaces at the edges of values are needed for joining: registerTipsText, termsOfService, and,
 * privacyPolicyAndStatement give "Khi đăng ký, bạn đồng ý với Điều khoản dịch vụ và Chính sách
 * quyền riêng tư". In haveRegister, {type} opens the sentence, so its replacement should start
 * with a capital.
 */
export const entrance: typeof en.entrance = {
  // Log in and register
  phone: 'Điện thoại',
  shurshoujhm: 'Nhập số điện thoại',
  please_write_email: 'Nhập địa chỉ email',
  password: 'Mật khẩu',
  please_write_pwd: 'Nhập mật khẩu',
  showPassword: 'Hiện mật khẩu',
  forgotpassword: 'Quên mật khẩu',
  notHaveAnAccount: 'Chưa có tài khoản?',
  haveAnAccount: 'Đã có tài khoản?',
  verifyCodeLogin: 'Đăng nhập bằng mã',
  passwordLogin: 'Đăng nhập bằng mật khẩu',
  yaoqingma: 'Mã mời',
  xuantian: 'không bắt buộc',
  registerTipsText: 'Khi đăng ký, bạn đồng ý với ',
  termsOfService: 'Điều khoản dịch vụ',
  and: ' và ',
  privacyPolicyAndStatement: 'Chính sách quyền riêng tư',
  needLoginTip: 'Vui lòng đăng nhập để tiếp tục',
  shoujhaomashur: 'Vui lòng nhập số điện thoại',
  emailisnull: 'Vui lòng nhập địa chỉ email',
  shurzhengqyoux: 'Địa chỉ email không hợp lệ',
  loginpwd_no_null: 'Vui lòng nhập mật khẩu',
  haveRegister: '{type} đã được đăng ký. Bạn có muốn đăng nhập không?',

  // Country or region of a phone number
  chooseCountry: 'Quốc gia hoặc khu vực',
  searchCountry: 'Tìm theo tên hoặc mã vùng',
  noCountry: 'Không tìm thấy quốc gia hoặc khu vực',

  // Verification code
  sendRegCodeTo: 'Đã gửi đến ',
  receiveReg: 'Chưa nhận được mã?',
  delayGetRegCode: 'Vui lòng chờ một lát trước khi yêu cầu mã mới',
}
