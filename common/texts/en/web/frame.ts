/**
 * Holds texts that many screens can share: buttons, upload limits and a missing page. plsInput and
 * qxuanzhe end in a space because a field's name follows. The photo and file limits are filled in,
 * while the 20 MB for videos is part of the text.
 */
export const frame = {
  // Buttons and fields
  next: 'Next',
  fanhui: 'Back',
  plsInput: 'Please enter ',
  qxuanzhe: 'Please choose ',

  // Toasts
  transferInFail: "Couldn't copy. Please try again.",

  // Uploads
  photo: 'Photo',
  video: 'Video',
  maxPhoto: 'Photos can be up to {maxSize}',
  videoMax: 'Videos can be up to 20 MB',
  maxLimitFile: 'Files can be up to {max}',

  // Missing screens
  noScreen: 'Page not found',
  noScreenInfo: "This page isn't part of your version of the app.",
}
