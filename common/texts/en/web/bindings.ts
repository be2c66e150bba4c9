/**
 * Holds the English texts for changing an email address or phone number and for turning an
 * authenticator on or off. With emailAddress, modify reads "Change email address", which is why
 * that word starts in lower case. The three googleStep lines are read in order, and the third is
 * another way to do the second when phone and app are the same device.
 */
export const bindings = {
  // Phone and email
  /** Replaces "{type}" in sentences. */
  emailAddress: 'email address',
  modify: 'Change {type}',
  shurshoujyanzm: 'Enter the SMS code',

  // Authenticator
  shezhigoogle: 'Set up authenticator',
  googleValidateText:
    'An authenticator app on your phone makes a new code every 30 seconds, even offline. Nobody gets in with your password alone.',
  noHasGoogle: 'No authenticator app yet?',
  downGoogle: "Get one from your phone's app store.",
  googleStep1: 'Open your authenticator app and add an account.',
  googleStep2: 'Scan this QR code with the app.',
  googleStep3: 'Is the app on this phone? Then copy the key into it.',
  saveSecret: 'Keep this key',
  secretTxt:
    'If you lose your phone, this key brings your codes back. Write it down and keep it where only you can find it.',
  saved: "I've saved the key",
  hasGoogleValid: 'Your authenticator is on',
  setupGoogle: 'Asks for a code when you log in or withdraw',
  saveValid: 'Turn off authenticator',
  denglumima: 'Login password',
  authenticatorOff: 'Authenticator turned off',
}
