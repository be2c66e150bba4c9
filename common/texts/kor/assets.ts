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
}
