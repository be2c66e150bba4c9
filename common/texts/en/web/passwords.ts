/**
 * Holds the texts for setting, resetting and changing the login password, and for the transaction
 * password. The two have different rules: passwordRule1 to passwordRule4 allow 8 to 32 characters,
 * passvail 8 to 12, so one of 20 characters fits the first but not the second. The login rules are
 * four separate lines, while passvail puts everything into one sentence. The 24 hours without
 * withdrawals are named in both limit24Hour and '24hourChecked', so change them together. That
 * second key needs its quotes because it starts with a digit.
 */
export const passwords = {
  // Choose a password
  createPassword: 'Set a new password',
  newPassword: "Choose one that you don't use anywhere else.",
  zaicishuruxinmima: 'Repeat the new password',
  passwordRule1: '8 to 32 characters',
  passwordRule2: 'At least one lowercase letter',
  passwordRule3: 'At least one uppercase letter',
  passwordRule4: 'At least one number',
  jiaoybuyizhi: "The passwords don't match",

  // Forgotten password
  limit24Hour:
    'For your security, nothing can leave your account for 24 hours after you reset your password.',
  chongzhimima: 'Reset password',
  huoquyanzm: 'Get code',
  backLogin: 'Back to login',

  // Change the password
  changeLoginPwd: 'Change login password',
  yuanshidenglumima: 'Current password',
  xindenglumima: 'New password',
  '24hourChecked': 'I understand that nothing can leave my account for 24 hours after the change',
  oldpwd_no_null: 'Please enter your current password',
  newpwd_no_null: 'Please enter a new password',
  newandold_no_null: 'The new password must differ from the current one',
  twopwd_is_diff: "The passwords don't match",
  plsInputCode: 'Please enter the verification code',
  qingxuanzhe: 'Please tick the box to continue',
  mimxiuggg: 'Password updated',
  setPassword: 'Set login password',
  noPassword: 'You log in with codes and have no password yet. Set one to go on.',

  // Transaction password
  setTransactionPassword: 'Set transaction password',
  resetTransactionPassword: 'Change transaction password',
  shezhizijinmimaTips: "The transaction password protects your funds. Don't use your login password for it.",
  oldPassword: 'Current password',
  quermim: 'Repeat password',
  rememberPassword: 'I remember my password',
  passvail:
    'Use 8 to 12 letters and numbers, with at least one uppercase letter, one lowercase letter and one number',
  shezhichenggong: 'Saved',
}
