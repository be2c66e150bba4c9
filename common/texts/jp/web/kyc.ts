/*
 * Japanese texts for verifying an identity with a document, from its country and type through
 * name, number and photos to sending it. They also cover the limits listed once verification is
 * done and the reasons for a failure.
 */
import type * as en from '../../en/web/kyc'

/**
 * sendAgain offers another attempt at sending the documents, whereas retry means starting over
 * from the beginning, so the two are not interchangeable. verifyStep4 is a lead-in that
 * clickToBrowser answers.
 */
export const kyc: typeof en.kyc = {
  // Verified
  finishKYC: '本人確認が完了しています',
  accountLimit: '上限',
  dayWithdrawLimit: '1日の出金',
  dayTradeLimit: '1日の取引',
  c2c: 'C2C取引',
  noLimit: '無制限',
  personalInfo: '個人情報',
  realName: '氏名',
  cardName: '書類番号',
  idCardType: '書類の種類',

  // Document type
  country: '発行した国・地域',
  document: '書類の選択',
  documentTip: '有効期限内で、顔写真のあるものを選んでください。',

  // Name and number
  titleOne: '個人情報',
  plsInputName: '名を入力',
  plsInputSurname: '姓を入力',
  plsInputIdNum: '書類番号を入力',

  // Photos of the document
  titleTwo: '書類の確認',
  verifyStepTitle: '書類を撮影してください',
  verifyStep1: '暗い色の平らな場所に置きます。',
  verifyStep2: '影や反射が入らないようにします。',
  verifyStep3: '四隅とすべての文字がはっきり写るようにします。',
  verifyStep4: 'ここでカメラを使えない場合',
  clickToBrowser: 'ブラウザで続ける',
  startVerify: 'カメラを起動',
  photoCardFront: '表面',
  photoCardBack: '裏面',
  photoCardTip: '書類全体を枠内に収めてください',
  takePhoto: '撮影',
  cameraNotFound: 'カメラを使用できません。端末の設定で許可してから、もう一度お試しください。',

  // Errors
  reasonList: '理由',
  verifyFailReason1: '写真がぼやけている、または暗い。',
  verifyFailReason2: '書類の一部が写っていない。',
  verifyFailReason3: '氏名や番号が書類と異なる。',
  cnVerifyReason: '光が足りないか、顔全体が写っていませんでした。',
  retry: '最初からやり直す',
  notSent: '書類を送信できませんでした',
  sendAgain: 'もう一度送信',
  sending: '書類を送信中…',
}
