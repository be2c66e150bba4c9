import type * as en from '../../en/web/verifyP'

export const verifyP: typeof en.verifyP = {
  toLogin: '前往登入',

  // Changing the phone number or email address
  /** Replaces "{type}" in sentences. */
  phone: '手機號碼',
  tip1: '登入與提幣的驗證碼會發送到此{type}。',
  tip2: '變更後請使用新{type}登入。',
  tip3: '為保障您的資產安全，變更後 24 小時內無法轉出資產。',
  haveBind: '已綁定{type}',
  labelTip: '可以正常接收驗證碼',
  getCode: '取得驗證碼',
  cantMobile: '手機無法接收驗證碼？',
  cantMail: '信箱無法接收驗證碼？',
  lbNewPhone: '請輸入新手機號碼',
  lbNewEmail: '請輸入新信箱',
  updateTip: '{type}已變更，請重新登入。',

  cantGoogle: '無法使用驗證器？',
}
