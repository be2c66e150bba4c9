/*
 * Korean wording for quick trades, all nested under one hyphenated key, which has to be read with
 * brackets.
 */
import type * as en from '../../en/web/fastBuying'

/**
 * less-than and greater-than name the mistake, while their texts name the limit: with a minimum of
 * 100, an entry of 50 calls for "100 이상 입력하세요".
 */
export const fastBuying: typeof en.fastBuying = {
  'fast-coin-buying': {
    transfer: '이체',
    unfinished: '완료되지 않은 주문이 있습니다.',
    toFinish: '처리하러 가기',
    'less-than': '{amount} 이상 입력하세요',
    'greater-than': '{amount} 이하로 입력하세요',
    'choose-payment': '결제 수단 선택',
    'choose-sale-payment': '수령 방법 선택',
    max: '전부 판매',
    limitBuy:
      '간편 구매와 간편 판매는 신분증으로 본인 인증을 완료한 회원만 이용할 수 있습니다. 여권으로 인증했다면 C2C 거래를 이용해 주세요.',
    'zero-fee': '수수료 없음',
    nobody: '현재 이 금액에 맞는 거래 상대가 없습니다. 다른 금액을 입력해 보세요.',
    'best-price': '최적 가격',
    unBindPayment: '아직 등록된 계정이 없습니다',
    refundTip: '거래가 성사되지 않으면 이 계좌로 환불됩니다. 구매 전에 등록해 주세요.',
    bindPayment: '등록됨',
    'account-create': '추가',
    modify: '변경',
    modifyBankCard: '변경',
    'choose-account': '계좌 선택',
    'purchase-detail': '구매 내용 확인',
    payWay: '결제 수단',
    'pay-channel': '거래 방식',
    payTip: '본인 명의 계좌로 결제해 주세요. 타인 명의 결제는 반환됩니다.',
    'sales-confirm': '판매 내용 확인',
    'sales-tips': '대금을 받을 때까지 코인은 보관됩니다.',
  },
}
