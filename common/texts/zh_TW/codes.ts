/*
 * Traditional Chinese wording for verification codes and for the checks a user has to pass before
 * moving funds or trading with fiat money.
 */
import type * as en from '../en/codes'

/**
 * The three withdraw...After texts cover a wait in minutes, in hours or in both: hour 1 and
 * minutes 30 give "1 小時 30 分鐘後" in the last. Their "${...}" is literal text inside ordinary
 * quotes, not a template literal.
 */
export const codes: typeof en.codes = {
  // Codes from SMS, email and the authenticator app
  send: '發送',
  cxhuoqu: '重新取得',
  sendFail: '驗證碼發送失敗，請再試一次',
  duanxinyanzhen: '驗證碼',
  shoujyanzm: '簡訊驗證碼',
  youxiangyanz: '信箱驗證碼',
  duanxinyanzma: '請輸入簡訊驗證碼',
  qingshuryouxyzm: '請輸入信箱驗證碼',
  qinshurgugeyzm: '請輸入驗證器驗證碼',
  shoujrenz: '手機驗證',
  youxiangrenz: '信箱驗證',
  paste: '貼上',
  changeVerifiedMobile: '改用手機驗證',
  changeVerifiedEmail: '改用信箱驗證',
  changeVerifiedGoogle: '改用驗證器驗證',

  // Required verifications
  leastTwoVerificationRequirementsCanWithdrawal: '完成至少兩項驗證後即可提幣',
  allVerificationRequirementsCanFaCoinTrade: '完成以下驗證後即可進行法幣交易',
  firstValidate: '請先完成以下驗證',
  kycAuth: '身分認證',
  verified: '已驗證',
  toVerify: '去驗證',
  bindingPause: '綁定手機、信箱或驗證器後，24 小時內無法轉出資產。',
  needSetPassword: '轉出資產前請先設定登入密碼',
  toSetting: '去設定',
  withdrawMinutesAfter: '為保障資產安全，${minutes} 分鐘後可轉出資產',
  withdrawHourAfter: '為保障資產安全，${hour} 小時後可轉出資產',
  withdrawHourAndMinutesAfter: '為保障資產安全，${hour} 小時 ${minutes} 分鐘後可轉出資產',
}
