/*
 * Holds the Traditional Chinese texts for choosing, resetting and changing the login password, and
 * for the separate transaction password.
 */
import type * as en from '../../en/web/passwords'

/**
 * The length ranges differ: `passwordRule1` says 8 to 32 characters, `passvail` 8 to 12. These
 * texts only state the rules, so a changed limit needs a changed text. `'24hourChecked'` starts
 * with a digit and therefore needs quotes, and brackets when read.
 */
export const passwords: typeof en.passwords = {
  // Choose a password
  createPassword: '設定新密碼',
  newPassword: '請勿使用與其他網站相同的密碼',
  zaicishuruxinmima: '請再次輸入新密碼',
  passwordRule1: '長度為 8 至 32 個字元',
  passwordRule2: '至少包含一個小寫字母',
  passwordRule3: '至少包含一個大寫字母',
  passwordRule4: '至少包含一個數字',
  jiaoybuyizhi: '兩次輸入的密碼不一致',

  // Forgotten password
  limit24Hour: '為保障您的資產安全，重設密碼後 24 小時內無法轉出資產。',
  chongzhimima: '重設密碼',
  huoquyanzm: '取得驗證碼',
  backLogin: '返回登入',

  // Change the password
  changeLoginPwd: '變更登入密碼',
  yuanshidenglumima: '目前登入密碼',
  xindenglumima: '新密碼',
  '24hourChecked': '我已瞭解變更密碼後 24 小時內無法轉出資產',
  oldpwd_no_null: '請輸入目前的密碼',
  newpwd_no_null: '請輸入新密碼',
  newandold_no_null: '新密碼不能與目前的密碼相同',
  twopwd_is_diff: '兩次輸入的密碼不一致',
  plsInputCode: '請輸入驗證碼',
  qingxuanzhe: '請先勾選確認',
  mimxiuggg: '密碼已更新',
  setPassword: '設定登入密碼',
  noPassword: '您目前使用驗證碼登入，尚未設定登入密碼。請先設定密碼再繼續。',

  // Transaction password
  setTransactionPassword: '設定資金密碼',
  resetTransactionPassword: '變更資金密碼',
  shezhizijinmimaTips: '資金密碼用於保護您的資產，請勿與登入密碼相同。',
  oldPassword: '目前的密碼',
  quermim: '確認密碼',
  rememberPassword: '想起密碼了',
  passvail: '密碼須為 8 至 12 位英文字母與數字，且同時包含大寫字母、小寫字母與數字',
  shezhichenggong: '設定成功',
}
