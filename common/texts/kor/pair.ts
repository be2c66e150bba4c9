/*
 * Korean wording for the page of a single pair, from price figures and the countdown before
 * trading opens to the chart, the order book and the coin's details.
 */
import type * as en from '../en/pair'

/**
 * dateCount to secondCount are bare units that follow a number, as in "2일 3시간". minIntervals and
 * maxIntervals both take {count}, but the first is the fewest intervals that must remain and the
 * second the most that can be chosen.
 */
export const pair: typeof en.pair = {
  // Tabs of a pair's page
  pairPrices: '시세',
  bihzhongjianjie: '코인 정보',

  // Price
  high24h: '24h 고가',
  low24hour: '24h 저가',
  vol24hour: '24h 거래량',
  turnover24h: '24h 거래대금',
  markPriceInfo:
    '시장 평균가는 계약의 적정 가치를 나타냅니다. 미실현 손익과 강제 청산을 이 가격으로 계산하므로, 현재가가 잠시 급변해도 포지션이 강제 청산되지 않습니다.',

  // Before trading opens
  openCountdown: '거래 시작까지',
  dateCount: '일',
  hourCount: '시간',
  minCount: '분',
  secondCount: '초',
  openTime: '거래 시작 시간',

  // Chart
  gengduo: '더 보기',
  zhibiao: '지표',
  selectInterval: '시간 단위 선택',
  editInterval: '편집',
  minIntervals: '시간 단위를 {count}개 이상 남겨 주세요',
  maxIntervals: '시간 단위는 최대 {count}개까지 선택할 수 있습니다',
  mainStudy: '메인 차트',
  subStudy: '보조 차트',

  // Order book, depth and trades
  orderBook: '호가',
  depth: '뎁스',
  zuixinjiaoyi: '체결',
  price: '가격',
  number: '수량',
  fangxiang: '구분',

  // Footer
  save: '관심',
  sportTrade: '현물 거래',
  contractTrade: '선물 거래',

  // Coin details
  MarketCap: '시가총액',
  zongliuliang: '유통 공급량',
  allTimeHigh: '역대 최고가',
  allTimeLow: '역대 최저가',
  icoDate: '발행일',
  icoPrice: '발행가',
  MaxSupply: '최대 공급량',
  mcams: '완전 희석 시가총액',
  circulationRate: '유통 비율',
  Distribution: '공급량',
  about: '코인 소개',
  LearnMore: '더 알아보기',
  guanwang: '공식 웹사이트',
  baipishu: '백서',
  blockExplorer: '블록 탐색기',
}
