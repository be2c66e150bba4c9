/*
 * Korean texts for the dialogs of the trading screens: closing positions, funding, leverage,
 * margin mode, units, the futures guide and coupons. Some are whole sentences, others are pieces
 * to be joined around a value.
 */
import type * as en from '../en/dialogs'

/**
 * q_q is only a verb ending and must follow 종료 directly, as in 종료할까요? A quantity goes between
 * levelMaxVolume1 and levelMaxVolume2. The sign of the funding rate decides who pays: at +0.01%
 * longs pay shorts, at -0.01% the reverse. Crossed margin can cost the whole futures balance and
 * fixed margin only that of the position, which is why guideLeverageInfo suggests the latter to
 * beginners.
 */
export const dialogs: typeof en.dialogs = {
  // Small dialogs of the trading screens
  close: '닫기',
  notip: '다시 묻지 않기',
  marketPing: '시장가로',
  marketPingFull: '전량 종료',
  marketPingPosition: '포지션을',
  q_q: '할까요?',
  confrimCloseAll: '포지션 ${count}개를 모두 종료할까요?',
  closesOthers: '화면에 보이지 않는 종목의 포지션도 함께 종료됩니다: {pairs}',
  allPingMarketTip: '시장가로 종료되므로 체결가는 표시 가격과 조금 다를 수 있습니다.',
  currentChargeFee: '현재 펀딩비율:',
  currentChargeFeeExplain:
    '${time}시간마다 롱과 숏 사이에 정산됩니다. 양수이면 롱이 숏에게, 음수이면 숏이 롱에게 지급합니다.',
  chargeExpense: '펀딩비',
  positionValue: '포지션 가치',
  payFee: '펀딩비율',
  levelMaxVolume1: '현재 레버리지로 최대',
  levelMaxVolume2: '까지 주문할 수 있습니다. 이 수량으로 주문할까요?',
  cont: '계약',

  // Leverage
  adjustLeverage: '레버리지 조정',
  current: '현재 레버리지',
  maxPosition: '진입 가능',
  less: '줄이기',
  more: '늘리기',

  // Margin mode
  marginMode: '마진 모드',
  marginModeNote: '이 종목에만 적용됩니다. 포지션이나 미체결 주문이 있으면 변경할 수 없습니다.',
  crossed: '교차',
  fixed: '격리',
  crossedInfo:
    '모든 교차 포지션이 선물 계정 잔액을 함께 사용합니다. 강제 청산 시 잔액 전부를 잃을 수 있습니다.',
  fixedInfo: '포지션마다 증거금이 따로 있습니다. 강제 청산 시 그 증거금만 잃습니다.',

  // Units
  tradeUnit: '수량 단위',
  positionCount: '계약 수량',
  positionCoin: '코인 수량',
  positionCoinUnit: '코인',
  positionUnit: '포지션 단위',

  // Terms and guide
  contractTerms: '선물 거래 위험 고지',
  agreeToTerms: '읽었으며 동의합니다',
  contractGuide: '4단계로 알아보는 선물',
  skip: '건너뛰기',
  nextStep: '다음',
  startTrading: '거래 시작',
  guideFunds: '자금 넣기',
  guideFundsInfo: '현물 계정의 USDT를 선물 계정으로 이체하세요. 포지션의 증거금이 됩니다.',
  guideLeverage: '레버리지와 마진 모드 선택',
  guideLeverageInfo: '레버리지는 수익과 손실을 모두 키웁니다. 낮은 배율과 격리 마진으로 시작하세요.',
  guideOrder: '주문하기',
  guideOrderInfo:
    '오를 것 같으면 매수, 내릴 것 같으면 매도하세요. 지정가는 원하는 가격을 기다리고 시장가는 바로 체결됩니다.',
  guidePosition: '포지션 살펴보기',
  guidePositionInfo: '강제 청산가를 확인하고 익절과 손절을 설정해 포지션이 자동으로 종료되게 하세요.',

  // Coupons
  couponTitle: '쿠폰 사용',
  myTrialCoupon: '내 체험금 쿠폰',
  trialExpried: '유효 기간',
  noUse: '사용 안 함',
  useCoupon: '먼저 쿠폰을 선택하세요',

  // Menu and settings
  zijinhuazhuan: '이체',
  transrecord: '거래 내역',
  contractInfo: '계약 정보',
  importantTip: '공지',
}
