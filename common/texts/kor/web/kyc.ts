/*
 * Korean wording for verifying a document: choosing it, entering name and number, photographing
 * both sides and sending the result. It also covers the limits shown once verification is done.
 */
import type * as en from '../../en/web/kyc'

/**
 * cardName labels the document's number, not a name. The three numbered failure reasons concern
 * the document, while cnVerifyReason concerns the face. sendAgain repeats only the sending,
 * whereas retry starts the whole process over.
 */
export const kyc: typeof en.kyc = {
  // Verified
  finishKYC: '본인 인증을 마쳤습니다',
  accountLimit: '한도',
  dayWithdrawLimit: '일일 출금',
  dayTradeLimit: '일일 거래',
  c2c: 'C2C 거래',
  noLimit: '무제한',
  personalInfo: '개인 정보',
  realName: '이름',
  cardName: '신분증 번호',
  idCardType: '신분증 종류',

  // Document type
  country: '발급 국가 또는 지역',
  document: '신분증 선택',
  documentTip: '사진이 있고 유효 기간이 남은 것을 선택해 주세요.',

  // Name and number
  titleOne: '개인 정보',
  plsInputName: '이름을 입력해 주세요',
  plsInputSurname: '성을 입력해 주세요',
  plsInputIdNum: '신분증 번호를 입력해 주세요',

  // Photos of the document
  titleTwo: '서류 확인',
  verifyStepTitle: '신분증을 촬영해 주세요',
  verifyStep1: '어둡고 평평한 곳에 올려놓으세요.',
  verifyStep2: '그림자나 빛 반사가 없게 하세요.',
  verifyStep3: '네 모서리와 모든 글자가 또렷해야 합니다.',
  verifyStep4: '여기서 카메라를 쓸 수 없나요?',
  clickToBrowser: '브라우저에서 계속하기',
  startVerify: '카메라 열기',
  photoCardFront: '앞면',
  photoCardBack: '뒷면',
  photoCardTip: '신분증 전체를 틀 안에 맞춰 주세요',
  takePhoto: '촬영',
  cameraNotFound: '카메라를 사용할 수 없습니다. 휴대폰 설정에서 허용한 뒤 다시 시도해 주세요.',

  // Errors
  reasonList: '사유',
  verifyFailReason1: '사진이 흐리거나 어둡습니다.',
  verifyFailReason2: '신분증 일부가 잘렸습니다.',
  verifyFailReason3: '이름이나 번호가 신분증과 다릅니다.',
  cnVerifyReason: '빛이 부족하거나 얼굴 전체가 보이지 않았습니다.',
  retry: '처음부터 다시 하기',
  notSent: '서류를 보내지 못했습니다',
  sendAgain: '다시 보내기',
  sending: '서류 보내는 중…',
}
