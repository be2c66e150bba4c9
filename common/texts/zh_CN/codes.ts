/*
 * Wording for entering verification codes and for the checks demanded before assets can leave the
 * account or be traded for fiat money. The English module is imported as a type, so it sets the
 * keys and loads no text at run time.
 */
import type * as en from '../en/codes'

/**
 * A missing or misspelt key fails to compile. The quotes are plain, so ${hour} and ${minutes} stay
 * literal until replaced by name: 3 and 20 give "3 小时 20 分钟后可转出资产".
 */
export const codes: typeof en.codes = {
  // Codes from SMS, email and the authenticator app
  send: '发送',
  cxhuoqu: '重新获取',
  sendFail: '验证码发送失败，请重试',
  duanxinyanzhen: '验证码',
  shoujyanzm: '短信验证码',
  youxiangyanz: '邮箱验证码',
  duanxinyanzma: '请输入短信验证码',
  qingshuryouxyzm: '请输入邮箱验证码',
  qinshurgugeyzm: '请输入身份验证器验证码',
  shoujrenz: '手机验证',
  youxiangrenz: '邮箱验证',
  paste: '粘贴',
  changeVerifiedMobile: '改用手机验证',
  changeVerifiedEmail: '改用邮箱验证',
  changeVerifiedGoogle: '改用身份验证器验证',

  // Required verifications
  leastTwoVerificationRequirementsCanWithdrawal: '完成至少两项验证后即可提币',
  allVerificationRequirementsCanFaCoinTrade: '完成以下验证后即可进行法币交易',
  firstValidate: '请先完成以下验证',
  kycAuth: '身份认证',
  verified: '已验证',
  toVerify: '去验证',
  bindingPause: '绑定手机、邮箱或身份验证器后，24 小时内不能转出资产。',
  needSetPassword: '转出资产前请先设置登录密码',
  toSetting: '去设置',
  withdrawMinutesAfter: '为保障资产安全，${minutes} 分钟后可转出资产',
  withdrawHourAfter: '为保障资产安全，${hour} 小时后可转出资产',
  withdrawHourAndMinutesAfter: '为保障资产安全，${hour} 小时 ${minutes} 分钟后可转出资产',
}
