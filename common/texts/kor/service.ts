/*
 * Korean titles for the shortcuts to the app's services, the groups they are sorted into, and the
 * editor in which users arrange their own.
 */
import type * as en from '../en/service'

/**
 * Titles are kept apart from group names even where the Korean is the same, as with reward and
 * rewardService. reset, default and save are questions to confirm; default also gives the reason,
 * that at least one shortcut must remain.
 */
export const service: typeof en.service = {
  // Titles of shortcuts
  transfer: '이체',
  recharge: '입금',
  withdraw: '출금',
  bill: '전체 내역',
  otc: '간편 구매',
  spot: '현물',
  futures: '선물',
  finance: '재테크',
  invite: '친구 초대',
  reward: '혜택',
  redPackage: '레드 패킷',
  blind: '미스터리 박스',
  coupon: '쿠폰',
  rewardRecord: '혜택 내역',
  p2p: 'C2C 거래',
  quote: '마켓',
  spotEntrust: '현물 주문',
  futuresEntrust: '선물 주문',
  newCoin: '신규 상장',
  notice: '공지사항',
  help: '도움말 센터',
  community: '커뮤니티',
  message: '알림',
  customer: '실시간 상담',
  ticket: '문의 내역',
  kyc: '본인 인증',
  setup: '환경 설정',
  safe: '보안',
  trading: '거래 설정',
  network: '접속 회선',
  edit: '편집',
  all: '전체 서비스',

  // Groups of the catalog
  common: '자주 사용',
  rewardService: '혜택',
  tradeService: '거래',
  helpService: '도움말',
  otherService: '기타',

  // The user's page
  account: '계정',
  accountSafe: '계정 보안',
  fastSetup: '바로가기',
  moreService: '서비스 더보기',

  // Editor
  service: '바로가기',
  customerEdit: '내 바로가기',
  tapToSort: '끌어서 순서를 바꿀 수 있습니다',
  add: '홈에 표시',
  reset: '바로가기를 기본값으로 되돌릴까요?',
  default: '바로가기가 하나 이상 필요합니다. 기본값으로 되돌릴까요?',
  save: '변경 내용을 저장할까요?',
}
