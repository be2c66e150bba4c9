/*
 * Japanese texts for changing the phone number or email address that receives codes.
 */
import type * as en from '../../en/web/verifyP'

/**
 * One wording serves both cases through {type}: with phone, tip2 asks for a login with 新しい電話番号.
 */
export const verifyP: typeof en.verifyP = {
  toLogin: 'ログイン',

  // Changing the phone number or email address
  /** Replaces "{type}" in sentences. */
  phone: '電話番号',
  tip1: 'ログインや出金の認証コードは、この{type}に届きます。',
  tip2: '変更後は新しい{type}でログインしてください。',
  tip3: '資産保護のため、変更後24時間は資産を外部へ送れません。',
  haveBind: '登録済みの{type}',
  labelTip: 'ここでコードを受け取れます',
  getCode: '認証コードを取得',
  cantMobile: 'この電話番号でコードを受け取れない場合',
  cantMail: 'このアドレスでコードを受け取れない場合',
  lbNewPhone: '新しい電話番号',
  lbNewEmail: '新しいメールアドレス',
  updateTip: '{type}を変更しました。もう一度ログインしてください。',

  cantGoogle: '認証アプリを使えない場合',
}
