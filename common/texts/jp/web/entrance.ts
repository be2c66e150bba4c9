/*
 * Japanese texts for logging in and registering, choosing the country of a phone number and
 * requesting a verification code.
 */
import type * as en from '../../en/web/entrance'

/**
 * registerTipsText leads into termsOfService, and, privacyPolicyAndStatement, which is why the
 * text for "and" is a Japanese comma. {type} in haveRegister takes a noun: 電話番号 gives
 * この電話番号は登録済みです.
 */
export const entrance: typeof en.entrance = {
  // Log in and register
  phone: '電話番号',
  shurshoujhm: '電話番号を入力',
  please_write_email: 'メールアドレスを入力',
  password: 'パスワード',
  please_write_pwd: 'パスワードを入力',
  showPassword: 'パスワードを表示',
  forgotpassword: 'パスワードをお忘れですか',
  notHaveAnAccount: 'アカウントをお持ちでない方',
  haveAnAccount: '登録済みの方',
  verifyCodeLogin: '認証コードでログイン',
  passwordLogin: 'パスワードでログイン',
  yaoqingma: '招待コード',
  xuantian: '任意',
  registerTipsText: 'ご登録により、次の内容に同意したものとみなされます：',
  termsOfService: '利用規約',
  and: '、',
  privacyPolicyAndStatement: 'プライバシーポリシー',
  needLoginTip: '続けるにはログインしてください',
  shoujhaomashur: '電話番号を入力してください',
  emailisnull: 'メールアドレスを入力してください',
  shurzhengqyoux: '正しいメールアドレスを入力してください',
  loginpwd_no_null: 'パスワードを入力してください',
  haveRegister: 'この{type}は登録済みです。ログインしますか？',

  // Country or region of a phone number
  chooseCountry: '国・地域を選択',
  searchCountry: '名称または国番号で検索',
  noCountry: '該当する国・地域がありません',

  // Verification code
  sendRegCodeTo: '送信先：',
  receiveReg: 'コードが届かない場合',
  delayGetRegCode: 'しばらくしてからコードを再送信してください',
}
