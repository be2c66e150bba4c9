/**
 * Guides a member through closing an account: what is lost, what still stands in the way, then a
 * code to confirm who is asking. Each requirement is a full sentence of its own, so any number of
 * them can be listed under reasonList. csUs ends in a space because cs follows it: "None of these?
 * Contact support". {coins} takes the balances that are given up, as in "what is still in your
 * account: 0.2 USDT."
 */
export const logout = {
  name: 'Close account',
  result: "This can't be undone.",
  aftermath1: 'You can no longer log in, and all your devices are logged out.',
  aftermath2: 'Coupons, rewards and tiny balances are lost.',
  aftermath3: "You can't see your records any more. Save what you still need.",
  aftermath4: 'Your phone number and email address can be used for a new account.',
  iknow: 'I understand what this means',

  // Requirements
  resultFail: "Your account can't be closed yet",
  reasonList: 'First, please take care of this:',
  positions: 'You have open positions.',
  orders: 'Orders or withdrawals are still in progress.',
  awaited: 'An order, an ad or an appeal is still open, or a red packet is on its way to you.',
  earnings: 'Some of your coins are in earn products.',
  assets: 'There is still money in your account. Withdraw it first.',
  locked: 'Your security settings have changed in the last 24 hours.',
  auditing: 'Your documents are under review.',
  ok: 'Got it',

  // Confirming the identity
  begin: "Confirm that it's you",
  selectVerify: 'Where shall we send a code?',
  csUs: 'None of these? ',
  cs: 'Contact support',
  confirm: 'Continue',
  plsUsePhone: "We'll send a code to your phone",
  plsUseMail: "We'll send a code to your email address",
  getCode: 'Send code',
  loginPassword: 'Login password',
  givesUp: 'You give up what is still in your account: {coins}.',
  logoutSuccess: 'Your account is closed',
}
