/*
 * Korean texts for the assets tab, transfers between the spot and futures accounts, the last
 * deposit, the contract account, earn products and withdrawals. The withdrawal texts run from the
 * choice of a method through network, MEMO and amount to the warning about unknown addresses, the
 * confirmation and the result. finance and internalTransfer are nested, so KeyOf would give their
 * texts dotted keys such as "finance.flexible".
 */
import type * as en from '../en/assets'

/**
 * occupyExplainContent explains why less than the whole balance may be transferable: assets held
 * by open orders and positions stay put until those are filled, cancelled or closed. danrizuida,
 * danbizuixiao and dayMaxWithdraw end in a colon because an amount follows, while
 * actualCurrencyZero is complete by itself. With 5 and BTC, rechargeFinish reads 5 BTC 입금이
 * 완료되었습니다; the particle hangs on 입금 and not on the unit, so the grammar holds for whatever coin is
 * filled in.
 */
export const assets: typeof en.assets = {
  // Transfers between accounts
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
    '미체결 주문과 포지션에 묶여 있는 자산입니다. 체결, 취소 또는 종료된 후 이체할 수 있습니다.',
  canNotBeEmpty: '수량을 입력해 주세요',
  huazhuanchenggong: '이체되었습니다',
  transferFail: '이체하지 못했습니다. 다시 시도해 주세요.',
  'transfer-tips-for-contract-activity':
    '선물 이벤트에 참여 중입니다. 이 수량을 선물 계정에서 이체하면 지금까지의 입금이 더 이상 인정되지 않습니다. 계속하시겠습니까?',

  // The assets tab
  zonglan: '개요',
  valuationTotalAssets: '총 평가액',
  chongbi: '입금',
  withdrawCoin: '{coin} 출금',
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

  // Withdrawals
  withdrawSelectTetworkErrorTips: '현재 이 코인은 출금할 수 없습니다',

  // Withdrawal methods
  woyaotibi: '출금',
  selectWithdrawType: '출금 방법 선택',
  lianshangWithdrawDescription: '네트워크를 통해 외부 주소로',
  internalTransfer: {
    transfer: '회원에게 송금',
    t3: '휴대폰 번호, 이메일 또는 UID로 몇 초 만에',
  },
  sellVirtualCoin: '현금으로 판매',
  sellVirtualCoinDescription: '다른 회원에게 팔고 은행 계좌로 받기',

  // On-chain withdrawals
  xiangjiquanxian: '먼저 카메라 사용을 허용해 주세요',
  withdrawNetworkTip:
    '코인을 옮기는 네트워크입니다. 받는 지갑이나 거래소와 같은 네트워크여야 하며, 다르면 자산을 잃게 됩니다.',
  withdrawNetworkSelect: '받는 쪽과 같은 네트워크를 선택하세요.',
  withdrawMemo:
    '일부 네트워크는 주소 외에 받는 사람을 구분하는 MEMO가 필요합니다. 받는 쪽에 표시되면 정확히 입력하세요. 틀리면 자산을 잃게 됩니다.',
  withdrawInputMemo: 'MEMO가 있으면 입력',
  withdrawAmount: '출금 수량',
  withdrawMin: '최소',
  withdrawMax: '최대',
  allWithdraw: '전액',
  drawableCurrencyCount: '출금 가능',
  withdrawNetworkFee: '네트워크 수수료',
  withdrawArrAmount: '실수령 수량',
  suspendWithdraw: '이 네트워크의 출금이 중단되었습니다',

  // Errors. An amount may follow.
  actualCurrencyZero: '수수료가 출금 수량보다 큽니다',
  danrizuida: '최대 출금 수량:',
  danbizuixiao: '최소 출금 수량:',
  dayMaxWithdraw: '본인 인증 전 1회 최대 출금 한도:',

  // Unknown addresses
  withdrawRiskWarnTitle: '이 주소를 알고 계신가요?',
  withdrawRiskWarnContent: '저장된 주소가 아닙니다. 출금이 전송되면 되돌릴 수 없습니다.',
  withdrawRiskWarnFraudPrevention: '사기에 주의하세요',
  withdrawRiskWarnFraudPreventionContent:
    '저희 직원은 송금을 요구하지 않습니다. 높은 수익을 약속하거나 송금을 재촉한다면 사기일 가능성이 큽니다.',
  withdrawRiskWarnIAgreeAddress: '이 주소가 맞습니다',

  // Confirmation and result
  withdrawConfirm: '출금 확인',
  withdrawReconfirmTips: '주소와 네트워크를 다시 확인하세요. 출금이 전송되면 되돌릴 수 없습니다.',
  requestSubmitted: '신청이 접수되었습니다',
  checkWithdrawalDetail: '출금 진행 상황 보기',
  returnToAccountOverview: '자산으로 돌아가기',
}
