/**
 * Words the identity check, from its status to a face video and its result. recordInfo is cut at
 * its two bars: with BLINK, 5 and miao it reads "Look into the camera and blink while you record
 * for 5 seconds with your whole face in view." A translation needs exactly two bars in that order,
 * and the actions stay in lower case because they stand inside the sentence.
 */
export const identity = {
  // Status
  verification: 'Identity verification',
  identity: 'Identity',
  uncertified: 'Not verified',
  certifiedReject: 'Not accepted',
  nohyuany: 'Reason',
  idTxt: 'Verified members can withdraw more and trade with other people.',
  idVerifyOne: 'Have your identity card or passport ready. It takes about three minutes.',
  authenticationStart: 'Start',
  shimshenhe: 'Under review',
  certificationInVerificationTipsText: 'We are checking your documents. This rarely takes longer than a day.',
  shenfenzheng: 'Identity card',
  huzhao: 'Passport',

  // Result
  authSuccess: 'Identity verified',
  authSuccessInfo: 'Your new limits apply from now on.',
  backPersonal: 'Done',
  authFail: 'Verification failed',

  // A video of the face
  recordVideo: 'Record a short video',
  /** The action replaces the first "|", the duration the second. */
  recordInfo: 'Look into the camera and|while you record for|with your whole face in view.',
  BLINK: 'blink',
  MOUTH: 'open your mouth',
  NOD: 'nod',
  YAW: 'turn your head from side to side',
  miao: 'seconds',
  dontHat: 'No hat',
  notGlasses: 'No glasses',
  brightLight: 'Good light',
  startRecord: 'Record',
  authLoading: 'Checking your video…',
  knowFail: "We couldn't recognize you",
  reRecord: 'Record again',
}
