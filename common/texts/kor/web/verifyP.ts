import type * as en from '../../en/web/verifyP'

export const verifyP: typeof en.verifyP = {
  toLogin: '로그인',
  sendCodeAgain: '재전송',
}
