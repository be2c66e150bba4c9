/*
 * Gives the Korean web app its words for contract terms and new coins. The English type fixes the
 * keys, and a type import loads no English text.
 */
import type * as en from '../../en/web/listings'

/**
 * countdownTimeStart begins with "후" ("after"), so it only reads well behind the remaining time.
 */
export const listings: typeof en.listings = {
  // Terms of a contract
  contractInfo: '계약 정보',
  jiesuanhuobi: '결제 통화',
  heyuemianzhi: '계약 단위',
  heyuechengshu: '승수',
  ggbeishu: '레버리지',
  zijinfeilvjeisuanshijian: '펀딩비 정산',
  everyday: '매일',
  biaodezhishu: '지수',
  postionNumber: '미결제약정',
  hoursTurnover: '24시간 거래대금',
  riskReserve: '보험 기금',
  levelPositon: '포지션 구간',
  levelName: '구간',
  levelMax: '수량 (계약)',
  maintenanceMarginRate: '유지 증거금률',
  levelItem: '최대 레버리지',

  // New coins
  newCoinArea: '신규 상장',
  newCoinAnnounce: '상장 예정',
  newCoinStart: '거래 시작',
  newCoinTip: '거래 가능',
  newCoinDowntime: '시작까지',
  newCoinEvery: '최근 상장',
  newCoinUp: '코인',
  onlineTime: '상장일',
  countdownTimeStart: '후 거래 시작',
  today: '오늘',
  NewPrice: '현재가',
  dateCount: '일',
}
