/*
 * Holds the Vietnamese texts for verification codes from SMS, email and the authenticator app, and
 * for the checks required before assets can leave. The shell and the web app both include this
 * area, so a changed text appears in both.
 */
import type * as en from '../en/codes'

/**
 * The waiting time has three texts, so that a part that is zero needn't be shown: 2 hours and 15
 * minutes give "2 giờ 15 phút" in the last one. Their placeholders keep the dollar sign of the
 * English texts. bindingPause names its 24 hours directly, so a different period means a new text.
 */
export const codes: typeof en.codes = {
  // Codes from SMS, email and the authenticator app
  send: 'Gửi',
  cxhuoqu: 'Gửi lại',
  sendFail: 'Không gửi được mã. Vui lòng thử lại.',
  duanxinyanzhen: 'Mã xác minh',
  shoujyanzm: 'Mã SMS',
  youxiangyanz: 'Mã email',
  duanxinyanzma: 'Nhập mã SMS',
  qingshuryouxyzm: 'Nhập mã email',
  qinshurgugeyzm: 'Nhập mã ứng dụng xác thực',
  shoujrenz: 'Xác minh điện thoại',
  youxiangrenz: 'Xác minh email',
  paste: 'Dán',
  changeVerifiedMobile: 'Xác minh qua điện thoại',
  changeVerifiedEmail: 'Xác minh qua email',
  changeVerifiedGoogle: 'Xác minh bằng ứng dụng xác thực',

  // Required verifications
  leastTwoVerificationRequirementsCanWithdrawal: 'Hoàn tất ít nhất hai bước xác minh để rút tiền',
  allVerificationRequirementsCanFaCoinTrade:
    'Hoàn tất các bước xác minh sau để giao dịch bằng tiền pháp định',
  firstValidate: 'Vui lòng xác minh tài khoản trước',
  kycAuth: 'Xác minh danh tính',
  verified: 'Đã xác minh',
  toVerify: 'Xác minh',
  bindingPause:
    'Sau khi thêm số điện thoại, email hoặc ứng dụng xác thực, bạn không thể chuyển tài sản đi trong 24 giờ.',
  needSetPassword: 'Hãy đặt mật khẩu đăng nhập trước khi chuyển tài sản đi.',
  toSetting: 'Đặt ngay',
  withdrawMinutesAfter: 'Để bảo vệ bạn, tài sản chỉ chuyển đi được sau ${minutes} phút nữa',
  withdrawHourAfter: 'Để bảo vệ bạn, tài sản chỉ chuyển đi được sau ${hour} giờ nữa',
  withdrawHourAndMinutesAfter:
    'Để bảo vệ bạn, tài sản chỉ chuyển đi được sau ${hour} giờ ${minutes} phút nữa',
}
