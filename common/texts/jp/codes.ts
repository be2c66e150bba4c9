/*
 * Supplies the Japanese texts for requesting and entering codes, and for the verifications and
 * waiting times that come before assets can leave the account.
 */
import type * as en from '../en/codes'

/**
 * The waiting time has three whole sentences, so a part that is zero needs no mention. ${hour} and
 * ${minutes} stand in plain quotes and are filled by interpolate, not by JavaScript: 2 and 30 give
 * 2時間30分後.
 */
export const codes: typeof en.codes = {
  // Codes from SMS, email and the authenticator app
  send: '送信',
  cxhuoqu: '再送信',
  sendFail: '認証コードを送信できませんでした。もう一度お試しください。',
  duanxinyanzhen: '認証コード',
  shoujyanzm: 'SMS認証コード',
  youxiangyanz: 'メール認証コード',
  duanxinyanzma: 'SMS認証コードを入力',
  qingshuryouxyzm: 'メール認証コードを入力',
  qinshurgugeyzm: '認証アプリのコードを入力',
  shoujrenz: '電話番号認証',
  youxiangrenz: 'メール認証',
  paste: '貼り付け',
  changeVerifiedMobile: '電話番号で認証する',
  changeVerifiedEmail: 'メールで認証する',
  changeVerifiedGoogle: '認証アプリで認証する',

  // Required verifications
  leastTwoVerificationRequirementsCanWithdrawal: '出金には2つ以上の認証が必要です',
  allVerificationRequirementsCanFaCoinTrade: '法定通貨での取引には次の認証が必要です',
  firstValidate: '先に次の認証を完了してください',
  kycAuth: '本人確認',
  verified: '認証済み',
  toVerify: '認証する',
  bindingPause: '電話番号・メールアドレス・認証アプリの登録後24時間は、資産を外部へ送れません。',
  needSetPassword: '資産を外部へ送る前にログインパスワードを設定してください。',
  toSetting: '設定する',
  withdrawMinutesAfter: '安全のため、外部への送金は${minutes}分後に可能になります',
  withdrawHourAfter: '安全のため、外部への送金は${hour}時間後に可能になります',
  withdrawHourAndMinutesAfter: '安全のため、外部への送金は${hour}時間${minutes}分後に可能になります',
}
