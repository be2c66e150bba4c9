/*
 * Chinese wording for changing a phone or email and for switching the authenticator on and off.
 */
import type * as en from '../../en/web/bindings'

/**
 * "{type}" takes a noun such as emailAddress, giving "修改邮箱". saveValid is the text for turning the
 * authenticator off, despite its name. The three googleStep texts depend on their order, the last
 * being the alternative to scanning.
 */
export const bindings: typeof en.bindings = {
  // Phone and email
  /** Replaces "{type}" in sentences. */
  emailAddress: '邮箱',
  modify: '修改{type}',
  shurshoujyanzm: '请输入短信验证码',

  // Authenticator
  shezhigoogle: '设置身份验证器',
  googleValidateText:
    '身份验证器应用每 30 秒生成一个新验证码，离线也可使用。即使密码泄露，他人也无法登录您的账号。',
  noHasGoogle: '还没有身份验证器？',
  downGoogle: '请在手机应用商店下载。',
  googleStep1: '打开身份验证器应用，添加账号。',
  googleStep2: '用该应用扫描此二维码。',
  googleStep3: '应用就在本机？复制密钥并粘贴到应用中。',
  saveSecret: '保存密钥',
  secretTxt: '手机丢失时，可用此密钥恢复验证码。请抄写下来，并保存在只有您知道的地方。',
  saved: '我已保存密钥',
  hasGoogleValid: '身份验证器已开启',
  setupGoogle: '登录或提币时需要输入验证码',
  saveValid: '关闭身份验证器',
  denglumima: '登录密码',
  authenticatorOff: '身份验证器已关闭',
}
