/*
 * Supplies the Simplified Chinese wording of identity verification, from choosing a document
 * through the personal data and the photos to the result and its errors. The import brings in
 * types alone and is erased on compilation, so the English module serves as a shape to check
 * against and is not loaded from here.
 */
import type * as en from '../../en/web/kyc'

/**
 * verifyStep1 to verifyStep3 are instructions for the photo, while verifyStep4 asks whether the
 * camera is unavailable here and pairs with clickToBrowser as the way out.
 */
export const kyc: typeof en.kyc = {
  // Verified
  finishKYC: '您已完成身份认证',
  accountLimit: '账号额度',
  dayWithdrawLimit: '每日提币',
  dayTradeLimit: '每日交易',
  c2c: 'C2C 交易',
  noLimit: '无限制',
  personalInfo: '个人信息',
  realName: '姓名',
  cardName: '证件号码',
  idCardType: '证件类型',

  // Document type
  country: '证件签发国家或地区',
  document: '选择证件',
  documentTip: '请选择有效期内且带有照片的证件。',

  // Name and number
  titleOne: '填写个人信息',
  plsInputName: '请输入名',
  plsInputSurname: '请输入姓',
  plsInputIdNum: '请输入证件号码',

  // Photos of the document
  titleTwo: '证件验证',
  verifyStepTitle: '请拍摄您的证件',
  verifyStep1: '将证件放在深色平整的桌面上。',
  verifyStep2: '避免阴影和反光。',
  verifyStep3: '四角完整，文字清晰可读。',
  verifyStep4: '此处无法使用相机？',
  clickToBrowser: '在浏览器中继续',
  startVerify: '打开相机',
  photoCardFront: '证件正面',
  photoCardBack: '证件背面',
  photoCardTip: '请将整张证件置于框内',
  takePhoto: '拍照',
  cameraNotFound: '无法使用相机。请在手机设置中允许使用相机后重试。',

  // Errors
  reasonList: '原因',
  verifyFailReason1: '照片模糊或过暗。',
  verifyFailReason2: '证件拍摄不完整。',
  verifyFailReason3: '姓名或号码与证件不符。',
  cnVerifyReason: '光线不足，或面部未完整入镜。',
  retry: '重新认证',
  notSent: '资料未能提交',
  sendAgain: '重新提交',
  sending: '正在提交资料…',
}
