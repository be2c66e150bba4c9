/**
 * Collects wording that several screens use, and the shell takes over all of it. The texts about
 * sent requests keep three outcomes apart: gone through, refused, or unknown. An unknown one must
 * not read like a failure, since sending again could then do the same thing twice; outcomeUnknown
 * and sentUnknown therefore ask users to look first. Only neverArrived may say that nothing has
 * happened. doneAfterAll, refusedAfterAll and neverArrived are the possible ends of an earlier
 * request, and refusedAfterAll needs a {reason}. The entry canUse is in lower case because it
 * follows a number or an address.
 */
export const shared = {
  // Lists
  no_data: 'No data yet',
  /** Of a search. */
  noFinds: 'No matches found',
  pullData: 'Pull down to refresh',
  looseData: 'Release to refresh',
  loading: 'Loading…',
  noMore: 'No more records',
  search: 'Search',
  clear: 'Clear',

  // Buttons
  confirm: 'Confirm',
  queren: 'Confirm',
  tijiao: 'Submit',
  quxiao: 'Cancel',
  back: 'Back',
  fuzhi: 'Copy',
  okay: 'Got it',
  openOutside: 'Open in browser',
  reloadAgain: 'Reload',

  // Login
  Login: 'Log in',
  exceptionLogin: 'You are not logged in',
  register: 'Register',

  // Toasts
  loadFail: "Couldn't load this page",
  loadFailTip: 'Check your network connection',
  networkSwitch: 'Network line',
  networkError: 'No connection. Check your network and try again.',
  fuzhisuccess: 'Copied',
  czsb: 'Something went wrong. Please try again.',
  czgg: 'Success',
  outcomeUnknown:
    "The exchange didn't answer, so this may or may not have gone through. Check what is shown now before you try again.",
  stillLooking: "The exchange is taking its time. We'll tell you as soon as it answers.",
  lookingFor: 'Looking for what you sent at {time}…',
  happenedOnce: 'You had sent this before, and it has happened once. Send it again if you want another one.',
  sentBefore: 'You sent this at {time}, and it went through. Send it again?',
  sentUnknown:
    'You sent this at {time}, and the exchange never said whether it went through. Look first. Send it again?',
  sendAgain: 'Send again',
  doneAfterAll: 'What you sent earlier has gone through after all.',
  refusedAfterAll: 'What you sent earlier was refused: {reason}',
  neverArrived: 'What you sent earlier never reached the exchange, so nothing has happened.',
  stepTooLate: 'The order had ended before this reached the exchange.',

  // Date range
  filterTime: 'Select dates',
  viewLast90DaysHistory: 'Records of the last 90 days are available',
  jin7tian: 'Last 7 days',
  jin30tian: 'Last 30 days',
  near90: 'Last 90 days',
  applyDates: 'Apply',
  chongzhi: 'Reset',

  // Verification by a captcha and a code
  safeVerify: 'Security verification',
  shoujiyanzheng: 'Phone verification',
  EmailVerification: 'Email verification',
  gugeyanzheng: 'Authenticator',
  swipeRight: 'Slide to complete the puzzle',
  newPuzzle: 'New puzzle',
  chooseBindSafeVerify: 'Choose how to verify',
  canUseType: 'Choose another way to verify',
  mailbox: 'Email',
  shoujihaoma: 'Phone number',
  // After a number or an address
  canUse: 'available',
  sendCode: 'Send code',
  cantUse: "Can't use any of these?",
  qinglianxikefu: 'Contact support',
  /** Of an order with an unknown status. */
  lookedInto: 'Being looked into',

  // Settings
  Preferences: 'Language and currency',
  transactionSet: 'Trade settings',
  General_Setup: 'General',
  OrderConfirm: 'Confirm every order',
  marketPriceConfirm: 'Confirm closing a position at market',

  // Screens that the shell and the web app link to
  InviteFriends: 'Invite friends',
  changjianwenti: 'Common questions',

  // Sharing a picture
  shareTo: 'Share',
  saveTheImage: 'Save picture',
  copyLink: 'Copy link',
  imageSavedSuccessfully: 'Picture saved',
  badPicture: "This picture can't be read. Please choose another one.",
  fileRefused: "This file wasn't accepted. Please choose another one.",
  imageFailed: "The picture couldn't be made. Please try again.",
}
