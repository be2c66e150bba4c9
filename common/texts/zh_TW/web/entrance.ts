/*
 * Holds the Traditional Chinese texts for logging in, registering, choosing a country code and
 * requesting a verification code.
 */
import type * as en from '../../en/web/entrance'

/**
 * The consent line is built from pieces: `registerTipsText`, `termsOfService`, `and`,
 * `privacyPolicyAndStatement` give "註冊即表示您同意服務條款和隱私權政策". `sendRegCodeTo` ends in a space, since
 * the recipient follows.
 */
export const entrance: typeof en.entrance = {
  // Log in and register
  phone: '手機',
  shurshoujhm: '請輸入手機號碼',
  please_write_email: '請輸入電子信箱',
  password: '密碼',
  please_write_pwd: '請輸入密碼',
  showPassword: '顯示密碼',
  forgotpassword: '忘記密碼',
  notHaveAnAccount: '還沒有帳號？',
  haveAnAccount: '已有帳號？',
  verifyCodeLogin: '驗證碼登入',
  passwordLogin: '密碼登入',
  yaoqingma: '邀請碼',
  xuantian: '選填',
  registerTipsText: '註冊即表示您同意',
  termsOfService: '服務條款',
  and: '和',
  privacyPolicyAndStatement: '隱私權政策',
  needLoginTip: '請先登入後再繼續',
  shoujhaomashur: '請輸入手機號碼',
  emailisnull: '請輸入電子信箱',
  shurzhengqyoux: '請輸入正確的電子信箱',
  loginpwd_no_null: '請輸入登入密碼',
  haveRegister: '此{type}已註冊，要直接登入嗎？',

  // Country or region of a phone number
  chooseCountry: '選擇國家或地區',
  searchCountry: '搜尋名稱或區碼',
  noCountry: '找不到此國家或地區',

  // Verification code
  sendRegCodeTo: '驗證碼已發送至 ',
  receiveReg: '沒有收到驗證碼？',
  delayGetRegCode: '操作過於頻繁，請稍後再取得驗證碼',
}
