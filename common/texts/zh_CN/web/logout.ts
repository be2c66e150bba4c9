/*
 * Simplified Chinese wording for closing an account: the consequences, the conditions that block
 * it, and the check of the user's identity.
 */
import type * as en from '../../en/web/logout'

/**
 * "{coins}" in givesUp is plain text for the caller to replace, and a translation that loses it
 * still compiles. The 24 hours in locked are fixed text too.
 */
export const logout: typeof en.logout = {
  name: '注销账号',
  result: '此操作无法撤销。',
  aftermath1: '您将无法再登录，所有设备都会退出登录。',
  aftermath2: '卡券、奖励及小额余额将作废。',
  aftermath3: '您将无法再查看历史记录，请提前保存所需内容。',
  aftermath4: '手机号和邮箱可用于注册新账号。',
  iknow: '我已了解注销的后果',

  // Requirements
  resultFail: '暂时无法注销账号',
  reasonList: '请先处理以下事项：',
  positions: '您有未平仓的合约。',
  orders: '您有未完成的委托或提币。',
  awaited: '您还有未完成的订单、广告或申诉，或有红包尚未到账。',
  earnings: '您有正在理财的资产。',
  assets: '账号内仍有资产，请先提取。',
  locked: '24 小时内曾修改安全设置。',
  auditing: '您的身份认证正在审核中。',
  ok: '知道了',

  // Confirming the identity
  begin: '请验证是您本人操作',
  selectVerify: '请选择接收验证码的方式',
  csUs: '以上方式都不可用？',
  cs: '联系客服',
  confirm: '继续',
  plsUsePhone: '验证码将发送到您的手机',
  plsUseMail: '验证码将发送到您的邮箱',
  getCode: '获取验证码',
  loginPassword: '登录密码',
  givesUp: '您将放弃账号中剩余的资产：{coins}。',
  logoutSuccess: '账号已注销',
}
