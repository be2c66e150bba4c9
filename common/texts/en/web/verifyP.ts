/**
 * Supplies the English sentences for changing a phone number or email address. The noun replaces
 * {type} in the middle of a sentence, so it stays lower case: with phone, haveBind becomes "Your
 * phone number".
 */
export const verifyP = {
  toLogin: 'Log in',

  // Changing the phone number or email address
  /** Replaces "{type}" in sentences. */
  phone: 'phone number',
  tip1: 'Codes for log-ins and withdrawals go to this {type}.',
  tip2: 'From then on you log in with the new {type}.',
  tip3: 'For your security, nothing can leave your account for 24 hours after the change.',
  haveBind: 'Your {type}',
  labelTip: 'I can receive a code here',
  getCode: 'Get code',
  cantMobile: "Can't receive codes on this phone?",
  cantMail: "Can't receive codes at this address?",
  lbNewPhone: 'New phone number',
  lbNewEmail: 'New email address',
  updateTip: 'Your {type} has been changed. Please log in again.',

  cantGoogle: 'No access to your authenticator?',
}
