/**
 * Korean wording for the trading form: modes, order types, fields, amounts, errors and the final
 * confirmation. No type is declared here, so the shape is inferred and a forgotten key is not
 * reported in this place. closeTip must agree with closeShort and closeLong: buying closes a
 * short, selling closes a long. priceWithin holds the percent sign itself, so 5 gives "가격 (5%
 * 이내)". minOrderNumberTip ends with a space because an amount follows.
 */
export const trading = {
  // Modes of the form
  openMode: '진입',
  closeMode: '종료',
  trialMode: '체험금',

  // Order types
  shijiajiaoy: '시장가',
  triggerOrder: '트리거',
  limitDesc:
    '지정가 주문은 지정한 가격 또는 더 유리한 가격에 체결됩니다. 그 가격이 될 때까지 호가창에서 대기합니다.',
  marketDesc: '시장가 주문은 호가창의 최우선 가격으로 즉시 체결됩니다.',
  tcDesc: '트리거 주문은 현재가가 트리거 가격에 도달하면 지정한 주문 가격으로 제출됩니다.',

  // Fields
  bbo: 'BBO',
  bboInfo: '최우선 호가',
  triggerPrice: '트리거 가격',
  priceWithin: '가격 ({percent}% 이내)',
  amountStep: '{step} 단위',
  shareOfPossible: '가능 수량 대비 비율',
  tpsl: '익절/손절',
  takeProfit: '익절가',
  stopLoss: '손절가',

  // Amounts
  available: '사용 가능',
  mostPossible: '최대',
  opensAtMost: '최대 {amount}',
  closable: '종료 가능',
  orderMargin: '증거금',
  closeTip:
    '매수는 숏 포지션을, 매도는 롱 포지션을 종료합니다. 미체결 주문에 묶인 수량은 주문을 취소한 후 종료할 수 있습니다.',
  checkoutTime: '남은 시간',

  // Buttons
  closeShort: '숏 종료',
  closeLong: '롱 종료',
  showChart: '차트',
  pairPage: '종목 상세',

  // Errors
  minOrderNumber: '최소 주문',
  minOrderNumberTip: '최소 주문 수량: ',
  bunengdayukepingcansl: '종료 가능 수량을 초과했습니다. 미체결 주문에 묶인 수량이 있을 수 있습니다',
  selectCouponOrder: '먼저 체험금 쿠폰을 선택해 주세요',
  openTradeTime: '이 종목은 아직 거래가 시작되지 않았습니다. 카운트다운이 끝나면 주문할 수 있습니다.',

  // Insufficient balance
  rechargeChainTip: '다른 지갑이나 거래소에서',
  coinSell: 'C2C 거래',
  buyCoinSupport: '다른 회원에게서 현지 통화로',

  // Confirmation
  checkOrder: '주문 확인',
  xiadanjine: '주문 금액',
}
