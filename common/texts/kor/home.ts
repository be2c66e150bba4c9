/*
 * Korean texts for the home screen, the ways to deposit, greetings with welcome gifts, and
 * payments to merchants.
 */
import type * as en from '../en/home'

/**
 * An amount follows congratulations, and redYourAsstes then finishes the message. For payments,
 * getPayCode asks for the code first because the exchange checks the amount along with it, and
 * payMismatch tells the user not to pay when the payment code and the order disagree. phoneNeeded
 * and bindPhone cover users without a number, who could not receive that code.
 */
export const home: typeof en.home = {
  showAmounts: '금액 표시',
  hideAmounts: '금액 숨기기',
  currencyChoice: '표시 통화',
  scan: '스캔',
  messagesOf: '알림',
  deposit: '입금',
  guestHeading: '편안한 암호화폐 거래',
  guestLine: '로그인하고 자산과 관심 종목을 확인하며 거래하세요.',
  giftCenter: '혜택',
  cameraRefused: '카메라 권한이 없습니다. 휴대폰 설정에서 허용해 주세요.',

  // Deposit methods
  rechargeTitle: '입금',
  hasCoin: '코인을 가지고 있어요',
  noHasCoin: '아직 코인이 없어요',
  buyCryptoCoin: '간편 구매',
  buyCryptoTip: '금액만 입력하면 가장 좋은 가격으로',
  buyC2CCoin: 'C2C 거래',
  buyC2CTip: '판매자를 직접 선택, 수수료 없음',
  c2cBuyTitle: '코인 구매',
  c2cMixed: 'OTC 데스크',
  c2cMixedFee: '큰 금액에 적합',
  BuyCrypto: '거래소 직접 구매',
  c2cZeroFee: '거래소가 직접 판매, 수수료 없음',

  // Greetings
  congratulations: '축하합니다! 받은 금액',
  redYourAsstes: '현물 계정에 들어왔습니다.',
  toSee: '확인하기',
  registerActivityH: 'Tarvello에 오신 것을 환영합니다',
  registerActivityNew: '신규 회원 혜택',
  registerActivityUnlock: '첫 단계를 완료하면 받을 수 있습니다.',
  toCheck: '혜택 보기',

  // Payments to merchants
  payDetail: '결제',
  paySuccess: '결제 완료',
  orderInfo: '가맹점',
  paymethod: '출금 계정',
  accountValue: '사용 가능',
  phoneAuth: 'SMS 인증 코드',
  plsInputCode: '코드 입력',
  paySelect: '잔액이 부족합니다. 먼저 입금하세요.',
  payMismatch: '결제 코드가 주문 내용과 일치하지 않습니다. 결제하지 마세요.',
  getPayCode: '먼저 인증 코드를 받아 주세요. 거래소가 결제 금액을 함께 확인합니다.',
  paymentNow: '결제하기',
  toBuy: '입금하기',
  phoneNeeded: '먼저 휴대폰 번호를 등록하세요',
  phoneNeededInfo: '결제는 휴대폰으로 받은 코드로 확인합니다.',
  bindPhone: '휴대폰 번호 등록',
}
