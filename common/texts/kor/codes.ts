/*
 * Korean texts for verification codes by SMS, email and authenticator app, and for the
 * verifications needed before withdrawing or trading.
 */
import type * as en from '../en/codes'

/**
 * The last three texts word a wait in minutes, in hours or in both: 90 minutes fits the third as
 * 1시간 30분. Their ${hour} and ${minutes} are literal markers, since single quotes do not
 * interpolate.
 */
export const codes: typeof en.codes = {
  // Codes from SMS, email and the authenticator app
  send: '전송',
  cxhuoqu: '재전송',
  sendFail: '인증 코드를 보내지 못했습니다. 다시 시도해 주세요.',
  duanxinyanzhen: '인증 코드',
  shoujyanzm: 'SMS 인증 코드',
  youxiangyanz: '이메일 인증 코드',
  duanxinyanzma: 'SMS 인증 코드 입력',
  qingshuryouxyzm: '이메일 인증 코드 입력',
  qinshurgugeyzm: '인증 앱 코드 입력',
  shoujrenz: '휴대폰 인증',
  youxiangrenz: '이메일 인증',
  paste: '붙여넣기',
  changeVerifiedMobile: '휴대폰으로 인증하기',
  changeVerifiedEmail: '이메일로 인증하기',
  changeVerifiedGoogle: '인증 앱으로 인증하기',

  // Required verifications
  leastTwoVerificationRequirementsCanWithdrawal: '출금하려면 인증을 두 가지 이상 완료해 주세요',
  allVerificationRequirementsCanFaCoinTrade: '법정화폐로 거래하려면 아래 인증을 완료해 주세요',
  firstValidate: '먼저 아래 인증을 완료해 주세요',
  kycAuth: '본인 인증',
  verified: '인증 완료',
  toVerify: '인증하기',
  bindingPause: '휴대폰, 이메일 또는 인증 앱을 등록하면 24시간 동안 자산을 외부로 보낼 수 없습니다.',
  needSetPassword: '자산을 외부로 보내려면 먼저 로그인 비밀번호를 설정해 주세요.',
  toSetting: '설정하기',
  withdrawMinutesAfter: '안전을 위해 ${minutes}분 후부터 자산을 외부로 보낼 수 있습니다',
  withdrawHourAfter: '안전을 위해 ${hour}시간 후부터 자산을 외부로 보낼 수 있습니다',
  withdrawHourAndMinutesAfter: '안전을 위해 ${hour}시간 ${minutes}분 후부터 자산을 외부로 보낼 수 있습니다',
}
