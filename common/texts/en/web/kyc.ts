/**
 * Holds the texts for a verified member's limits and for sending in a document: its type, the name
 * and number, the photos, then errors. The given name and the surname have separate prompts.
 * verifyStep4 differs from the three tips before it: it is a question that clickToBrowser answers,
 * "Camera not working here? Continue in your browser". noLimit takes the place of a figure. The
 * key reasonList also exists in logout.ts with another text, so spreading both tables into one
 * flat object would lose one of them.
 */
export const kyc = {
  // Verified
  finishKYC: 'Your identity is verified',
  accountLimit: 'Limits',
  dayWithdrawLimit: 'Daily withdrawals',
  dayTradeLimit: 'Daily trading',
  c2c: 'C2C trading',
  noLimit: 'Unlimited',
  personalInfo: 'Personal details',
  realName: 'Name',
  cardName: 'Document number',
  idCardType: 'Document',

  // Document type
  country: 'Country or region of issue',
  document: 'Your document',
  documentTip: 'Choose one that is valid and shows your photo.',

  // Name and number
  titleOne: 'Personal details',
  plsInputName: 'Enter your given name',
  plsInputSurname: 'Enter your surname',
  plsInputIdNum: 'Enter the document number',

  // Photos of the document
  titleTwo: 'Verification',
  verifyStepTitle: 'Take photos of your document',
  verifyStep1: 'Lay it on a dark, plain surface.',
  verifyStep2: 'Avoid shadows and reflections.',
  verifyStep3: 'All corners and every line must be readable.',
  verifyStep4: 'Camera not working here?',
  clickToBrowser: 'Continue in your browser',
  startVerify: 'Open camera',
  photoCardFront: 'Front side',
  photoCardBack: 'Back side',
  photoCardTip: 'Fit the whole document into the frame',
  takePhoto: 'Take photo',
  cameraNotFound: "The camera can't be used. Allow it in the settings of your phone, then try again.",

  // Errors
  reasonList: 'Reason',
  verifyFailReason1: 'The photos are blurred or too dark.',
  verifyFailReason2: 'A part of the document is missing.',
  verifyFailReason3: 'Name or number differ from the document.',
  cnVerifyReason: "The light was too low, or your face wasn't fully in view.",
  retry: 'Start again',
  notSent: "Your documents haven't been sent",
  sendAgain: 'Send again',
  sending: 'Sending your documents…',
}
