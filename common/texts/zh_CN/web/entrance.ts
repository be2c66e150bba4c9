/*
 * Chinese wording for logging in and registering by phone or email, choosing a country code and
 * receiving the verification code.
 */
import type * as en from '../../en/web/entrance'

/**
 * registerTipsText, termsOfService, and, and privacyPolicyAndStatement form one sentence, split so
 * that the two documents can be links. emailisnull is for an empty field, shurzhengqyoux for a
 * malformed address. With "邮箱", haveRegister begins "该邮箱已注册".
 */
export const entrance: typeof en.entrance = {
  // Log in and register
  phone: '手机',
  shurshoujhm: '请输入手机号码',
  please_write_email: '请输入邮箱地址',
  password: '密码',
  please_write_pwd: '请输入密码',
  showPassword: '显示密码',
  forgotpassword: '忘记密码',
  notHaveAnAccount: '还没有账号？',
  haveAnAccount: '已有账号？',
  verifyCodeLogin: '验证码登录',
  passwordLogin: '密码登录',
  yaoqingma: '邀请码',
  xuantian: '选填',
  registerTipsText: '注册即表示您同意',
  termsOfService: '服务条款',
  and: '和',
  privacyPolicyAndStatement: '隐私政策',
  needLoginTip: '请先登录后再继续',
  shoujhaomashur: '请输入手机号码',
  emailisnull: '请输入邮箱地址',
  shurzhengqyoux: '请输入正确的邮箱地址',
  loginpwd_no_null: '请输入登录密码',
  haveRegister: '该{type}已注册，是否直接登录？',

  // Country or region of a phone number
  chooseCountry: '选择国家或地区',
  searchCountry: '搜索名称或区号',
  noCountry: '没有找到该国家或地区',

  // Verification code
  sendRegCodeTo: '验证码已发送至 ',
  receiveReg: '没有收到验证码？',
  delayGetRegCode: '操作太频繁，请稍后再获取验证码',
}
