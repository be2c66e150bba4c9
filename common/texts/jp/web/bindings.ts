/*
 * Supplies the Japanese texts for changing the phone or email and for setting up the
 * authenticator, apart from the shell.
 */
import type * as en from '../../en/web/bindings'

/**
 * With emailAddress as {type}, modify becomes メールアドレスの変更. noHasGoogle ends in a comma and
 * downGoogle completes the sentence, so they belong together in this order.
 */
export const bindings: typeof en.bindings = {
  // Phone and email
  /** Replaces "{type}" in sentences. */
  emailAddress: 'メールアドレス',
  modify: '{type}の変更',
  shurshoujyanzm: 'SMS認証コードを入力',

  // Authenticator
  shezhigoogle: '認証アプリの設定',
  googleValidateText:
    '認証アプリは30秒ごとに新しいコードを表示します。オフラインでも使えます。パスワードが漏れても、他の人はログインできません。',
  noHasGoogle: '認証アプリをお持ちでない場合は、',
  downGoogle: 'アプリストアから入手してください。',
  googleStep1: '認証アプリを開き、アカウントを追加します。',
  googleStep2: 'アプリでこのQRコードを読み取ります。',
  googleStep3: 'この端末でアプリを使う場合は、キーをコピーして貼り付けます。',
  saveSecret: 'キーの保管',
  secretTxt:
    '端末を紛失しても、このキーがあればコードを復元できます。書き留めて、自分だけが分かる場所に保管してください。',
  saved: 'キーを保管しました',
  hasGoogleValid: '認証アプリは有効です',
  setupGoogle: 'ログインや出金の際にコードを確認します',
  saveValid: '認証アプリの解除',
  denglumima: 'ログインパスワード',
  authenticatorOff: '認証アプリを解除しました',
}
