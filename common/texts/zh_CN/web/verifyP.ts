import type * as en from '../../en/web/verifyP'

export const verifyP: typeof en.verifyP = {
  toLogin: '去登录',
  sendCodeAgain: '重新发送',
}
