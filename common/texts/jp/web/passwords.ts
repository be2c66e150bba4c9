/*
 * Japanese texts for choosing, resetting and changing the login password and for setting a
 * separate transaction password.
 */
import type * as en from '../../en/web/passwords'

/**
 * The two passwords have different rules. passwordRule1 to passwordRule4 describe 8 to 32
 * characters, while passvail allows 8 to 12 letters and digits, so a password of 16 characters
 * suits the first and not the second. The 24-hour hold on sending assets is written into both
 * limit24Hour and '24hourChecked', so a changed period affects both.
 */
export const passwords: typeof en.passwords = {
  // Choose a password
  createPassword: '新しいパスワードの設定',
  newPassword: '他のサービスと同じものは使わないでください',
  zaicishuruxinmima: '新しいパスワードをもう一度入力',
  passwordRule1: '8～32文字',
  passwordRule2: '英小文字を1文字以上含む',
  passwordRule3: '英大文字を1文字以上含む',
  passwordRule4: '数字を1文字以上含む',
  jiaoybuyizhi: 'パスワードが一致しません',

  // Forgotten password
  limit24Hour: '資産保護のため、パスワードの再設定後24時間は資産を外部へ送れません。',
  chongzhimima: 'パスワードの再設定',
  huoquyanzm: '認証コードを取得',
  backLogin: 'ログインに戻る',

  // Change the password
  changeLoginPwd: 'ログインパスワードの変更',
  yuanshidenglumima: '現在のパスワード',
  xindenglumima: '新しいパスワード',
  '24hourChecked': '変更後24時間は資産を外部へ送れないことを理解しました',
  oldpwd_no_null: '現在のパスワードを入力してください',
  newpwd_no_null: '新しいパスワードを入力してください',
  newandold_no_null: '現在と異なるパスワードを入力してください',
  twopwd_is_diff: 'パスワードが一致しません',
  plsInputCode: '認証コードを入力してください',
  qingxuanzhe: 'チェックを入れてください',
  mimxiuggg: 'パスワードを更新しました',
  setPassword: 'ログインパスワードの設定',
  noPassword: '現在は認証コードでログインしており、パスワードが未設定です。続けるには設定してください。',

  // Transaction password
  setTransactionPassword: '取引パスワードの設定',
  resetTransactionPassword: '取引パスワードの変更',
  shezhizijinmimaTips:
    '取引パスワードは資産を守るためのものです。ログインパスワードとは別のものを設定してください。',
  oldPassword: '現在のパスワード',
  quermim: 'パスワード（確認）',
  rememberPassword: 'パスワードを思い出した',
  passvail: '英大文字・英小文字・数字をそれぞれ1文字以上含む8～12文字の英数字で入力してください',
  shezhichenggong: '設定しました',
}
