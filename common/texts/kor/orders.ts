/*
 * Korean wording for orders: sides, types, prices and statuses.
 */
import type * as en from '../en/orders'

/**
 * manualCancel and autoCancel tell who ended an order, while rescinded leaves that open. Each
 * take-profit and stop-loss has two prices: the trigger that activates it and the price of the
 * order then placed.
 */
export const orders: typeof en.orders = {
  // Sides
  buy: '매수',
  sell: '매도',
  mairukaiduo: '매수 / 롱',
  maichukaikong: '매도 / 숏',

  // Order types and prices
  xianjiajiaoy: '지정가',
  shijia: '시장가',
  weituoshuliang: '주문 수량',
  weituojiage: '주문 가격',
  newP: '현재가',
  markPrice: '시장 평균가',
  limitMark: '시장 평균가',
  couponSwapTrial: '체험금',
  limitProfitPrice: '익절 트리거',
  limitProfitEntrustPrice: '익절 주문',
  limitLossPrice: '손절 트리거',
  limitLossEntrustPrice: '손절 주문',

  // Status
  weichengj: '미체결',
  bufchengj: '일부 체결',
  compcleted: '체결 완료',
  rescinded: '취소됨',
  chaoshiquxiaodindan: '기한 만료',
  fail: '실패',
  manualCancel: '직접 취소',
  autoCancel: '자동 취소',
  chexiaochenggong: '주문을 취소했습니다',

  // Links to trading
  goTrade: '거래하기',
  yuebuzu: '잔액 부족',
}
