import type * as en from '../../en/web/verifyP'

export const verifyP: typeof en.verifyP = {
  toLogin: 'Đăng nhập',
  sendCodeAgain: 'Gửi lại',
}
