import type * as en from '../en/account'

export const account: typeof en.account = {
  // The user
  welcomeToTarvello: 'Tarvello에 오신 것을 환영합니다',
  ExitTheCurrentAccount: '로그아웃',
  AboutTarvello: 'Tarvello 정보',

  // Identity verification
  certified: '인증 완료',
  audit: '심사 중',
  failureAudit: '반려됨',
  uncertified: '미인증',

  // Security
  anquanshezhi: '보안',
  denglumima: '로그인 비밀번호',
  modify: '변경',
  unbound: '미등록',
  hasSetup: '사용 중',
  logoutName: '회원 탈퇴',

  // Records
  jiaoyijilu: '거래 내역',
  spotBill: '현물 계정 내역',
  contractBill: '선물 계정 내역',

  // Help
  messageCenter: '알림',

  // Footer of the C2C market
  c2cOrder: '주문',
  c2cMy: '내 정보',

  // API addresses, called lines. A number follows.
  line: '회선 ',

  // Introduction on the first start
  guid: {
    page1: '손안의 거래소',
    page1Tip: '실시간 시세와 차트로 현물과 선물을 거래하세요',
    page1TipMini: '가격은 오를 수도, 내릴 수도 있습니다',
    page2: '내 계정을 안전하게',
    page2Tip: '출금할 때마다 두 가지 방법으로 확인합니다',
    page2TipMini: '비밀번호를 묻는 일은 절대 없습니다',
    page3: '쉬고 있는 코인도 수익으로',
    page3Tip: '거래하지 않는 코인은 자유형이나 고정형 상품에',
    page3TipMini: '수익률은 달라질 수 있습니다',
    page4: '내 언어로 받는 도움',
    page4Tip: '내 페이지에서 답을 찾거나 문의하세요',
    page4TipMini: '언어와 통화도 그곳에서 바꿀 수 있습니다',
    go: '시작하기',
    skip: '건너뛰기',
  },
}
