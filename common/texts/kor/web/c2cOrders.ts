/*
 * Korean wording for the list of orders between members and the evidence in an appeal.
 */
import type * as en from '../../en/web/c2cOrders'

/**
 * youProof is the reader's own evidence and theirProof the other side's, whichever of them bought.
 */
export const c2cOrders: typeof en.c2cOrders = {
  daifukuan: '입금 대기',
  dengdaifangbi: '코인 전송 대기',
  shensuzhong: '이의 제기 중',
  buyerCancelled: '구매자가 취소함',
  jiaoywc: '완료',
  unPrice: '단가',
  quxiaodingdan: '주문 취소',
  dingdanhao: '주문 번호',

  goumaixunibi: '코인 구매',
  chushouxunibi: '코인 판매',
  haveSold: '판매 완료',
  weixin: 'WeChat',
  youProof: '내가 제출한 증거',
  theirProof: '상대방이 제출한 증거',
}
