/*
 * Holds the Korean labels for one order: its type, trigger, quantities, prices and times.
 */
import type * as en from '../../en/web/orderDetail'

/**
 * buyPing names the closing of a short, sellPing that of a long.
 */
export const orderDetail: typeof en.orderDetail = {
  entrustDetail: '주문 상세',
  buyPing: '숏 종료',
  sellPing: '롱 종료',
  jiaoyizhuabgtai: '상태',
  entrustType: '주문 유형',
  zhiyingzhisun: '트리거',
  chufajiage: '트리거 가격',
  yichengjiaoshul: '체결 수량',
  chengjiaozhuanjia: '평균 체결가',
  entrustAmount: '주문 금액',
  amountCompleted: '체결 금액',
  weituoshijian: '주문 시간',
  submitTime: '체결 시간',
  lastPrice: '체결가',
  revoke: '주문 취소',
}
