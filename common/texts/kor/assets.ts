import type * as en from '../en/assets'

export const assets: typeof en.assets = {
  // From one account to the other
  cong: '보내는 계정',
  dao: '받는 계정',
  spotAccount: '현물 계정',
  contractAccount: '선물 계정',
  swapAccounts: '방향 바꾸기',
  allTransfer: '전액',
  maxCanOut: '이체 가능',
  inUse: '사용 중',
  occupyExplainTitle: '사용 중',
  occupyExplainContent:
    '미체결 주문과 포지션에 묶여 있는 자산입니다. 체결, 취소 또는 청산된 후 이체할 수 있습니다.',
  canNotBeEmpty: '수량을 입력해 주세요',
  huazhuanchenggong: '이체되었습니다',
  transferFail: '이체하지 못했습니다. 다시 시도해 주세요.',
  'transfer-tips-for-contract-activity':
    '체험금 이벤트에 참여 중입니다. 이 수량을 선물 계정에서 이체하면 이벤트가 종료되고 체험금이 회수됩니다. 계속하시겠습니까?',

  // Coins that are on their way out
  requestSubmitted: '신청이 접수되었습니다',
  checkWithdrawalDetail: '출금 내역 보기',
  returnToAccountOverview: '자산 화면으로 돌아가기',

  // The assets tab
  zonglan: '개요',
  valuationTotalAssets: '총 평가액',
  chongbi: '입금',
  tibi: '출금',
  huazhuan: '이체',
  capital2: '보유량',
  yincangxiaoebizhong: '{min} USDT 미만 숨기기',

  // The last deposit
  rechargeFinish: '{money} {unit} 입금이 완료되었습니다',
  rechargeProcess: '{money} {unit} 입금을 확인하고 있습니다',
  rechargeFailed: '{money} {unit} 입금이 반영되지 않았습니다',

  // The contract account
  keyongbaozhengjin: '사용 가능 증거금',
  occupyMargin: '사용 중 증거금',
  noProfitOrLossWasRealized: '미실현 손익',
  positionMargin: '포지션 증거금',
  futuesBonus: '선물 보너스',

  // Earn
  finance: {
    finance: '재테크',
    flexible: '자유형',
    fixed: '고정형',
    earning: '수익 발생 중',
    redemption: '상환됨',
    yearRate: '연이율',
    term: '{days}일',
    income: '수익',
    incomeTotal: '누적 수익',
    incomeYesterday: '어제 수익',
    start: '재테크 시작하기',
  },

  // What a withdrawal needs
  needSetPassword: '출금하려면 먼저 로그인 비밀번호를 설정해 주세요.',
  toSetting: '설정하기',
  withdrawMinutesAfter: '${minutes}분 후 출금할 수 있습니다',
  withdrawHourAfter: '${hour}시간 후 출금할 수 있습니다',
  withdrawHourAndMinutesAfter: '${hour}시간 ${minutes}분 후 출금할 수 있습니다',
  withdrawSelectTetworkErrorTips: '현재 이 종목은 출금할 수 없습니다',
}
