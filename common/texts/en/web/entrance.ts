/**
 * Holds the texts for logging in, registering, picking a phone country and asking for a code. Some
 * are pieces of one sentence: registerTipsText, termsOfService, and, privacyPolicyAndStatement
 * join to "By registering you agree to the Terms of Service and Privacy Policy". The spaces at the
 * ends of the pieces keep the words apart, so don't trim them. An empty email field and a
 * malformed address have separate messages.
 */
export const entrance = {
  // Log in and register
  phone: 'Phone',
  shurshoujhm: 'Phone number',
  please_write_email: 'Email address',
  password: 'Password',
  please_write_pwd: 'Enter your password',
  showPassword: 'Show password',
  forgotpassword: 'Forgot password',
  notHaveAnAccount: 'No account yet?',
  haveAnAccount: 'Already registered?',
  verifyCodeLogin: 'Log in with a code',
  passwordLogin: 'Log in with a password',
  yaoqingma: 'Invite code',
  xuantian: 'optional',
  registerTipsText: 'By registering you agree to the ',
  termsOfService: 'Terms of Service',
  and: ' and ',
  privacyPolicyAndStatement: 'Privacy Policy',
  needLoginTip: 'Please log in to continue',
  shoujhaomashur: 'Please enter your phone number',
  emailisnull: 'Please enter your email address',
  shurzhengqyoux: 'This is not a valid email address',
  loginpwd_no_null: 'Please enter your password',
  haveRegister: '{type} already registered. Log in instead?',

  // Country or region of a phone number
  chooseCountry: 'Country or region',
  searchCountry: 'Search by name or code',
  noCountry: 'No country or region found',

  // Verification code
  sendRegCodeTo: 'We sent it to ',
  receiveReg: "Didn't get the code?",
  delayGetRegCode: 'Please wait a moment before asking for a new code',
}
