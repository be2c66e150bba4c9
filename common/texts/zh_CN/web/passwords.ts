/*
 * Simplified Chinese wording for setting, resetting and changing the login password, and for the
 * separate transaction password.
 */
import type * as en from '../../en/web/passwords'

/**
 * The two passwords have different rules: 8-32 characters for the login password in passwordRule1,
 * 8-12 letters and digits for the transaction password in passvail. These limits are mere text, so
 * they have to be kept in step with the validation by hand. '24hourChecked' is quoted because an
 * identifier can't start with a digit.
 */
export const passwords: typeof en.passwords = {
  // Choose a password
  createPassword: '设置新密码',
  newPassword: '请勿使用与其他网站相同的密码',
  zaicishuruxinmima: '请再次输入新密码',
  passwordRule1: '长度为 8-32 个字符',
  passwordRule2: '至少包含一个小写字母',
  passwordRule3: '至少包含一个大写字母',
  passwordRule4: '至少包含一个数字',
  jiaoybuyizhi: '两次输入的密码不一致',

  // Forgotten password
  limit24Hour: '为保障您的资产安全，重置密码后 24 小时内不能转出资产。',
  chongzhimima: '重置密码',
  huoquyanzm: '获取验证码',
  backLogin: '返回登录',

  // Change the password
  changeLoginPwd: '修改登录密码',
  yuanshidenglumima: '当前登录密码',
  xindenglumima: '新密码',
  '24hourChecked': '我已知晓修改密码后24小时内不能转出资产',
  oldpwd_no_null: '请输入当前密码',
  newpwd_no_null: '请输入新密码',
  newandold_no_null: '新密码不能与当前密码相同',
  twopwd_is_diff: '两次输入的密码不一致',
  plsInputCode: '请输入验证码',
  qingxuanzhe: '请先勾选确认',
  mimxiuggg: '密码已更新',
  setPassword: '设置登录密码',
  noPassword: '您目前使用验证码登录，尚未设置登录密码。请先设置密码再继续。',

  // Transaction password
  setTransactionPassword: '设置资金密码',
  resetTransactionPassword: '修改资金密码',
  shezhizijinmimaTips: '资金密码用于保护您的资产，请勿与登录密码相同。',
  oldPassword: '当前密码',
  quermim: '确认密码',
  rememberPassword: '想起密码了',
  passvail: '密码须为 8-12 位字母和数字，且同时包含大写字母、小写字母和数字',
  shezhichenggong: '设置成功',
}
