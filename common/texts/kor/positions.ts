/*
 * Korean wording for open and closed positions, with everything done to them: closing, reversing,
 * adjusting margin, setting take-profit and stop-loss. Longer texts explain how liquidation comes
 * about, so their wording states trading rules and has to agree with what the exchange does.
 * Values reach them through markers in braces, which the type does not check.
 */
import type * as en from '../en/positions'

/**
 * Some sentences carry the unit themselves and others expect it with the value. plInfo has a
 * percent sign after {cmRatio}, so 5 gives "5%", and {level} is followed by the word for times, so
 * 10 gives "10배". {rate} in limitMarkInfo has no sign and must bring its own. autoPlInfo describes
 * cross positions, whose liquidation price moves with the other cross positions because they share
 * the balance; autoPlInfoFixed says that added margin moves the price away. backhandSmaller
 * replaces backhandInfo's promise of an equal size with a limit of {size}.
 */
export const positions: typeof en.positions = {
  // A position
  duo: '롱',
  kong: '숏',
  shouyi: '손익',
  profitRate: '수익률',
  cizang: '수량',
  margin: '증거금',
  baozhengjinlv: '증거금 비율',
  kaicangjiage: '진입가',
  liqPrice: '강제 청산가',
  pingcang: '종료',
  closeAll: '시장가 종료',
  backhand: '반대 전환',
  one_closeSuc: '포지션을 종료했습니다',
  positionGone: '이 포지션은 더 이상 없습니다. 그사이 종료되었거나 강제 청산되었습니다.',

  // Explanations of its values
  plInfo:
    '손익을 반영하고 남은 증거금의 비율입니다. 남은 증거금이 포지션 가치의 {cmRatio}%까지 줄면 포지션이 강제 청산됩니다. 레버리지가 높을수록 더 빨리 일어납니다.',
  autoPlInfo:
    '{symbol}의 시장 평균가가 강제 청산가에 도달하면 포지션이 강제 청산됩니다. 교차 포지션은 계정 잔액을 함께 쓰므로 이 가격은 다른 교차 포지션에 따라 달라집니다.',
  autoPlInfoFixed:
    '{symbol}의 시장 평균가가 강제 청산가에 도달하면 포지션이 강제 청산되고 해당 증거금을 잃습니다. 증거금을 추가하면 이 가격이 멀어집니다.',
  adl: '자동 디레버리징',
  adlTip:
    '극단적인 시장에서는 보험 기금이 강제 청산된 포지션의 손실을 모두 메우지 못할 수 있습니다. 이때 수익과 레버리지가 높은 포지션부터 줄어듭니다. 불이 많이 켜질수록 순서가 빠릅니다.',

  // Closed positions
  parClose: '일부 종료',
  allClose: '전체 종료',
  focusClose: '강제 청산',
  closePrice: '종료가',
  focusPrice: '강제 청산가',
  closedSize: '종료 수량',
  kaicangshijian: '진입 시간',
  pingcangshijian: '종료 시간',

  // Closing
  pingcangshuliang: '종료할 수량',
  yujishouyi: '예상 손익',
  shrmairjiage: '가격을 입력해 주세요',
  qingshurupingcangshuliang: '종료할 수량을 입력해 주세요',

  // Take-profit and stop-loss
  postionNumber: '보유 수량',
  limitTPMax: '진입가보다 높아야 합니다',
  limitTPMaxMark: '시장 평균가보다 높아야 합니다',
  limitTPMin: '진입가보다 낮아야 합니다',
  limitTPMinMark: '시장 평균가보다 낮아야 합니다',
  limitMarkInfo: '시장 평균가가 {price}에 도달하면 시장가로 종료합니다. 예상 손익은 {result}({rate})입니다.',
  limitAllError: '익절 또는 손절을 입력해 주세요',
  weituochenggong: '주문이 접수되었습니다',

  // Reversing
  backhandInfo: '현재 포지션을 시장가로 종료하고, 같은 수량으로 반대 방향 포지션을 엽니다.',
  backhandSmaller: '현재 포지션을 시장가로 종료합니다. 반대 방향으로는 {size}까지만 열 수 있습니다.',
  kaicangchenggong: '포지션을 전환했습니다',

  // Margin
  modifyMargin: '증거금 조정',
  addMargin: '추가',
  reduceMargin: '감액',
  maxAddMargin: '최대 추가 가능',
  maxReduceMargin: '최대 감액 가능',
  marginAfter: '조정 후 증거금',
  forcePriceAfter: '조정 후 강제 청산가',
  qtxshul: '금액을 입력해 주세요',
  shezhichenggong: '증거금을 조정했습니다',

  // Orders and positions below the form
  weituo: '주문',
  positionC: '포지션',
  currentInstrument: '이 종목만',
  batchCancel: '전체 취소',
  cancelsOthers: '다른 종목을 포함한 주문 {count}건이 모두 취소됩니다.',
  oneKeyClose: '전체 종료',
  noPositions: '보유 중인 포지션이 없습니다',
  noOrders: '미체결 주문이 없습니다',
  noOthers: '이 종목에는 없습니다',

  // An order
  chengjiaoshuliang: '체결 수량',
  xianjia: '지정가',
  shijiaOrder: '시장가',
  cancel: '취소',
  ordersCancelled: '모든 주문을 취소했습니다',

  // Orders page
  orders: '미체결',
  history: '주문 내역',
  currentPosition: '포지션',
  historyPosition: '포지션 내역',
  orderSort: '정렬 기준',
  byCommissionTime: '주문 시간',
  byTransactionTime: '체결 시간',
  hideRevoked: '취소된 주문 숨기기',

  // Liquidation
  liquidation: '강제 청산 상세',
  focusPingDetail: '강제 청산 시간',
  focusPingDetailDesc:
    '{symbol}의 시장 평균가가 레버리지 {level}배 {direction} 포지션의 강제 청산가인 {focusPrice}에 도달했습니다. 증거금으로 손실을 감당할 수 없게 되어 파산가 {break}에 인수되었습니다.',
  focusPingDetailBottom:
    '레버리지를 낮추고 증거금을 추가하거나 손절을 설정하면 강제 청산 위험을 줄일 수 있습니다.',
}
