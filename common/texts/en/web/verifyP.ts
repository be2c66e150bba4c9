export const verifyP = {
  toLogin: 'Log in',
  sendCodeAgain: 'Resend',
}
