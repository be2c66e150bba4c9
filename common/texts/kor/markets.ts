/*
 * Korean wording for the markets page: pair lists, rankings, new listings, search and the
 * favorites editor. The English texts supply only a type, erased at compile time, so no English
 * string is loaded from here.
 */
import type * as en from '../en/markets'

/**
 * The annotation makes a missing or extra key a compile error, so keys change together with the
 * English file. countdownTimeStart opens with a postposition and reads correctly only after a
 * duration, as in "3시간 후 거래 시작".
 */
export const markets: typeof en.markets = {
  // Tabs of the markets page
  zixuan: '관심',
  rank: '랭킹',

  // Lists of pairs
  name: '이름',
  volumeTransaction: '거래대금',
  NewPrice: '현재가',
  today: '등락률',
  pricesPaused: '연결이 끊겨 시세 업데이트가 멈췄습니다',

  // No favorites yet
  recommendCoin: '추천 종목',
  querentj: '관심 목록에 추가',
  qxzbizh: '종목을 하나 이상 선택해 주세요',

  // Rankings
  hotRank: '인기',
  hotInfo: '지금 가장 주목받는 종목',
  gainersRank: '상승률',
  gainerInfo: '최근 24시간 동안 가장 많이 오른 종목',
  losersRank: '하락률',
  loserInfo: '최근 24시간 동안 가장 많이 내린 종목',
  newRank: '신규',
  newInfo: '최근 상장했거나 곧 상장할 종목',
  trendingRank: '급상승',
  trendingInfo: '관심이 가장 빠르게 늘고 있는 종목',
  marketCap: '시가총액',
  marketCapInfo: '시가총액이 가장 큰 종목',
  turnoverRank: '거래대금',
  turnoverRankInfo: '최근 24시간 거래대금이 가장 큰 종목',
  marketVolumn: '시가총액',

  // New listings
  yishangbizhong: '종목',
  onlineTime: '상장일',
  countdownTimeStart: '후 거래 시작',

  // Searches
  qingshuruchaxunbizhong: '코인 검색',
  USDM: 'USDT-M',
  searchHistory: '최근 검색',
  searchHot: '인기 종목',
  searchMore: '더 보기',
  yongxuheyue: '무기한 선물',

  // Favorites editor
  editChoice: '관심 목록 편집',
  baocun: '저장',
  top: '맨 위로',
  drag: '이동',
  selectAll: '전체 선택',
  shanchu: '삭제',
}
