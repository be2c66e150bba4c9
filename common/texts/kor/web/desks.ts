/*
 * Korean wording for quick buying and selling through partners: the form, the confirmation, the
 * order's details and statuses, and the bank card that receives the money from a sale. A second
 * object holds the short guide to the form.
 */
import type * as en from '../../en/web/desks'

/**
 * bunengdayuyue ends with the word for "at most" and whyFailed with a colon and a space, so the
 * amount or the reason comes directly after them. Keys starting with init describe what was
 * ordered and those with arrive what was filled, which may differ. confirmSellDescription asks the
 * seller to look at the bank account first, because confirming hands the coins to the buyer. The
 * braces in backStatusRemarkTitle are plain text in ordinary quotes, not a template that
 * JavaScript fills.
 */
export const desks: typeof en.desks = {
  // The form
  buyWhat: '{what} 구매',
  sellWhat: '{what} 판매',
  woyaozhifu: '결제할 금액',
  woyaochushou: '판매할 수량',
  wojiangshoudao: '받을 금액',
  cankaojia: '참고 가격',
  keshou: '판매 가능',
  bunengdayuyue: '잔액을 초과할 수 없습니다. 최대',
  c2cDisabled: '현재 이용할 수 없습니다. 잠시 후 다시 시도해 주세요.',
  otcIndexBuyTip: '결제는 제휴 업체의 페이지에서 진행됩니다.',
  otcIndexTip: '받을 금액은 수수료 {free}를 뺀 금액입니다.',
  collectBankCard: '대금을 받을 은행 카드',
  beforeSell: '판매하기 전에 대금을 받을 은행 카드를 등록해 주세요.',
  quluru: '등록하기',
  suoyouhuobi: '코인 선택',

  // Before an order
  shoudao: '받는 금액',
  zhifu: '결제 금액',
  dialogWarning: '이 가격은 잠시 동안만 유효합니다. 바로 진행해 주세요.',
  pipeishangjia: '제휴 업체가 연결되었습니다. 결제하면 코인이 바로 입금됩니다.',
  xuanzeshangjia: '결제하러 가기',
  orderSuccess: '주문이 접수되었습니다',
  orderSent: '주문이 접수되었습니다. 다음 단계는 주문 내역에서 확인해 주세요.',
  chakanxiangqing: '주문 보기',
  badPayLink: '제휴 업체의 결제 페이지를 열 수 없습니다. 고객센터에 문의해 주세요.',
  confirmChangeRate: '가격이 변경되었습니다. 새 금액을 확인해 주세요.',
  qingxuanzezhifufangshi: '결제 수단',
  xuanzeskfs: '대금 수령 방법',
  zanbuzhichi: '준비 중',
  qianwangshezhi: '등록하기',

  // Order details
  BuyCrypto: '간편 구매',
  kuaijiemaibi: '간편 판매',
  dingdanxiangqing: '주문 상세',
  zongjia: '총액',
  initUnitPrice: '주문 단가',
  arriveUnitPrice: '체결 단가',
  initCoinAmount: '주문 수량',
  arriveCoinAmount: '체결 수량',
  initLegalAmount: '주문 금액',
  arriveLegalAmount: '체결 금액',
  shoukuanfangshi: '대금 수령 방법',
  shoukuanzhanghao: '수령 계좌',
  sellerNickname: '판매자',
  buyerNickname: '구매자',

  // Order status
  nonePaymentMethod: '아직 입금 계좌 정보가 없습니다. 고객센터에 문의해 주세요.',
  jiaoychg: '거래 완료',
  transactionFail: '거래 실패',
  waitConfirm: '입금 확인 대기',
  waitPay: '송금 대기',
  returned: '반환됨',
  yiquxiaoSell: '거절됨',
  whyFailed: '실패 사유: ',
  waitBuyerPay: '결제를 기다리고 있습니다',
  waitConfirmStatusRemarkTitle: '대금이 송금되었습니다',
  waitConfirmStatusRemarkText: '은행 계좌를 확인하고 입금되었으면 확인을 눌러 주세요.',
  waitProcessStatusRemarkTitle: '제휴 업체의 송금을 기다리고 있습니다',
  waitProcessStatusRemarkText: '보통 몇 분 안에 완료됩니다. 이 화면을 벗어나도 됩니다.',
  backStatusRemarkTitle: '계정으로 ${coin} 반환 완료',
  appealStatusRemarkTitle: '고객센터에서 이 주문을 확인하고 있습니다',
  appealStatusRemarkText: '문제가 해결되었다면 이의 제기를 철회할 수 있습니다.',
  questionsOrderContactCustomerService: '주문에 대해 궁금한 점은 고객센터에 문의해 주세요.',

  // Actions
  goPay: '결제하기',
  querendaozhang: '입금 확인',
  confirmSellDescription: '은행 계좌에 입금되었나요? 확인하면 코인이 구매자에게 전달됩니다.',
  confirmSell: '입금되었습니다',
  appealCancel: '이의 제기 철회',
  appealCancelSuccess: '이의 제기가 철회되었습니다',

  // Bank card for sales
  yinhangkaguanli: '카드 번호',
  saveCard: '저장',
  qingshuruyinhangzhanghu: '카드 번호를 입력하세요',
  qingshurukaihuyinhanh: '은행 이름을 입력하세요',
}

/**
 * Headings and explanations go in pairs by number, t1 with d1 and so on, from the amount to pay,
 * through the quantity received, to the list of orders. Reordering one half alone would put an
 * explanation under the wrong heading.
 */
export const otcGuid: typeof en.otcGuid = {
  t1: '결제할 금액',
  d1: '결제할 금액을 입력하세요.',
  t2: '받을 수량',
  d2: '원하는 수량을 입력해도 됩니다. 나머지는 자동으로 계산됩니다.',
  t3: '주문 내역',
  d3: '모든 주문과 진행 상황을 여기서 볼 수 있습니다.',
}
