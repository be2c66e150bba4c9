import type * as en from '../../en/web/verifyP'

export const verifyP: typeof en.verifyP = {
  toLogin: '去登录',

  // Changing the phone number or email address
  /** Replaces "{type}" in sentences. */
  phone: '手机号',
  tip1: '登录和提币的验证码会发送到此{type}。',
  tip2: '修改后请使用新{type}登录。',
  tip3: '为保障您的资产安全，修改后 24 小时内不能转出资产。',
  haveBind: '已绑定{type}',
  labelTip: '可以正常接收验证码',
  getCode: '获取验证码',
  cantMobile: '手机号无法接收验证码？',
  cantMail: '邮箱无法接收验证码？',
  lbNewPhone: '请输入新手机号',
  lbNewEmail: '请输入新邮箱',
  updateTip: '{type}已修改，请重新登录。',

  cantGoogle: '无法使用身份验证器？',
}
