import type * as en from '../../en/web/verifyP'

export const verifyP: typeof en.verifyP = {
  toLogin: '前往登入',
  sendCodeAgain: '重新發送',
}
