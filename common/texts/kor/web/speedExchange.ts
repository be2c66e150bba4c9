/*
 * Holds the Korean texts for paying a person or merchant by phone number, up to the warning that a
 * payment can't be cancelled.
 */
import type * as en from '../../en/web/speedExchange'

export const speedExchange: typeof en.speedExchange = {
  toExchange: '휴대폰 번호로 결제',
  reciveMan: '받는 사람',
  plsInputRecive: '받는 사람의 휴대폰 번호를 입력하세요',
  plsInputAmount: '금액을 입력하세요',
  amount: '금액',
  plsSelectMerchant: '가맹점을 선택하세요',
  business: '가맹점',
  addInfo: '메모 추가',
  info: '메모',
  toTrade: '결제',
  title: '결제 내용 확인',
  paid: '결제되었습니다',
  tip: '받는 사람의 번호를 확인하세요. 결제는 취소할 수 없습니다.',
}
