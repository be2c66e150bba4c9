/**
 * Words the requests for verification codes, the required verifications and the pause before money
 * can leave an account. The placeholders here are written ${minutes} and ${hour}, but inside plain
 * quotes, so JavaScript leaves them in the string and they have to be replaced later; turning the
 * quotes into backticks would break that. The pause has three variants, for minutes, for hours and
 * for both, so 90 minutes fit the last one as "1 h 30 min". The 24 hours in bindingPause are fixed
 * wording and don't follow a change of the real period.
 */
export const codes = {
  // Codes from SMS, email and the authenticator app
  send: 'Get code',
  cxhuoqu: 'Resend',
  sendFail: "Couldn't send the code. Please try again.",
  duanxinyanzhen: 'Verification code',
  shoujyanzm: 'SMS code',
  youxiangyanz: 'Email code',
  duanxinyanzma: 'Enter the SMS code',
  qingshuryouxyzm: 'Enter the email code',
  qinshurgugeyzm: 'Enter the authenticator code',
  shoujrenz: 'Phone verification',
  youxiangrenz: 'Email verification',
  paste: 'Paste',
  changeVerifiedMobile: 'Verify by phone instead',
  changeVerifiedEmail: 'Verify by email instead',
  changeVerifiedGoogle: 'Verify with the authenticator instead',

  // Required verifications
  leastTwoVerificationRequirementsCanWithdrawal: 'Complete at least two verifications to withdraw',
  allVerificationRequirementsCanFaCoinTrade: 'Complete these verifications to buy and sell for money',
  firstValidate: 'Please verify your account first',
  kycAuth: 'Identity verification',
  verified: 'Verified',
  toVerify: 'Verify',
  bindingPause:
    'After you add a phone number, an email address or an authenticator, nothing can leave your account for 24 hours.',

  // Requirements for sending money
  needSetPassword: 'Set a login password before you send money away.',
  toSetting: 'Set it now',
  withdrawMinutesAfter: 'For your safety, money can leave your account again in ${minutes} min',
  withdrawHourAfter: 'For your safety, money can leave your account again in ${hour} h',
  withdrawHourAndMinutesAfter:
    'For your safety, money can leave your account again in ${hour} h ${minutes} min',
}
