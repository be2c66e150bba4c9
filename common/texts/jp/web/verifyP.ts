import type * as en from '../../en/web/verifyP'

export const verifyP: typeof en.verifyP = {
  toLogin: 'ログイン',
  sendCodeAgain: '再送信',
}
