/*
 * Holds the Traditional Chinese texts of the identity check by document, in the order of its
 * steps: document type, name and number, photos, then errors. Limits and personal details for
 * verified users come first.
 */
import type * as en from '../../en/web/kyc'

/**
 * `verifyStep4` is a question, unlike the three instructions before it, and `clickToBrowser` is
 * the matching answer. Given name and surname have separate prompts.
 */
export const kyc: typeof en.kyc = {
  // Verified
  finishKYC: '您已完成身分認證',
  accountLimit: '帳號額度',
  dayWithdrawLimit: '每日提幣',
  dayTradeLimit: '每日交易',
  c2c: 'C2C 交易',
  noLimit: '無限制',
  personalInfo: '個人資訊',
  realName: '姓名',
  cardName: '證件號碼',
  idCardType: '證件類型',

  // Document type
  country: '證件簽發國家或地區',
  document: '選擇證件',
  documentTip: '請選擇有效期內且附有照片的證件。',

  // Name and number
  titleOne: '填寫個人資訊',
  plsInputName: '請輸入名字',
  plsInputSurname: '請輸入姓氏',
  plsInputIdNum: '請輸入證件號碼',

  // Photos of the document
  titleTwo: '證件驗證',
  verifyStepTitle: '請拍攝您的證件',
  verifyStep1: '將證件放在深色平整的桌面上。',
  verifyStep2: '避免陰影和反光。',
  verifyStep3: '四角完整，文字清晰可讀。',
  verifyStep4: '此處無法使用相機？',
  clickToBrowser: '在瀏覽器中繼續',
  startVerify: '開啟相機',
  photoCardFront: '證件正面',
  photoCardBack: '證件背面',
  photoCardTip: '請將整張證件置於框內',
  takePhoto: '拍照',
  cameraNotFound: '無法使用相機。請在手機設定中允許使用相機後再試一次。',

  // Errors
  reasonList: '原因',
  verifyFailReason1: '照片模糊或過暗。',
  verifyFailReason2: '證件拍攝不完整。',
  verifyFailReason3: '姓名或號碼與證件不符。',
  cnVerifyReason: '光線不足，或臉部未完整入鏡。',
  retry: '重新認證',
  notSent: '資料未能提交',
  sendAgain: '重新提交',
  sending: '正在提交資料…',
}
