import type * as en from '../../en/web/c2cOrders'

export const c2cOrders: typeof en.c2cOrders = {
  daifukuan: '입금 대기',
  dengdaifangbi: '코인 전송 대기',
  shensuzhong: '이의 제기 중',
  buyerCancelled: '구매자가 취소함',
  jiaoywc: '완료',
  unPrice: '단가',
  quxiaodingdan: '주문 취소',
  dingdanhao: '주문 번호',
}
