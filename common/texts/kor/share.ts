/*
 * Korean wording for sharing a result as a picture.
 */
import type * as en from '../en/share'

/**
 * shouyi is the rate of return and profit the amount gained or lost; swapping them would mislabel
 * the picture.
 */
export const share: typeof en.share = {
  name: '공유',

  // Choices for the picture
  profitType: '이미지에 표시할 내용',
  onlyProfit: '수익률만',
  profitAndRate: '수익률과 손익',

  // Status

  // On the picture
  fenxiang: '공유 시각',
  shouyi: '수익률',
  yipingcang: '종료됨',
  weipingcang: '보유 중',
  profit: '손익',
  kaicangjia: '진입가',
  pingcangjiage: '종료가',
  inviteCode: '초대 코드',
  saoma: '스캔하고 함께 시작하세요',
  trade: '언제 어디서나 거래',
  download: '다운로드',
}
