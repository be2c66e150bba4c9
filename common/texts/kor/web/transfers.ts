/*
 * Holds the Korean texts for deposits from the choice of coin and network to the address, and for
 * transfers between members. Several of them warn of losses that can't be undone, such as a wrong
 * network or a forgotten MEMO, so a shorter wording must keep the warning.
 */
import type * as en from '../../en/web/transfers'

/**
 * Some texts are only parts of a sentence. networkConfirmationTimes follows a number: 12 gives
 * "12회 컨펌 후", "after 12 confirmations". zuishao, zuiduo and zhanghukeyongyue end with a space, so
 * that an amount can follow. In rechargeAddressTips, ${name} stands in ordinary quotes: it is a
 * placeholder filled later, not a template expression. rechargeArr and rechargeUnlock describe two
 * different thresholds: after the first a deposit can be traded, after the second it can be
 * withdrawn.
 */
export const transfers: typeof en.transfers = {
  // Deposit: the coin
  chongbi: '입금',
  depositCoin: '{coin} 입금',
  helpCenter: '도움말 센터',
  plsInputKey: '코인 검색',
  searchHistory: '최근 검색',
  clearHistory: '최근 검색을 모두 지울까요?',
  popularCoins: '인기 코인',
  rechargeSelectTetworkErrorTips: '현재 입금할 수 없는 코인입니다',

  // Network
  selectNetworkRechargeCoinTips:
    '보내는 곳과 같은 네트워크를 선택하세요. 다른 네트워크로 보낸 자산은 찾을 수 없습니다.',
  suspendRecharge: '이 네트워크의 입금이 중단되었습니다',
  doNotChargeMoney: '입금 중단',

  // Deposit: the address
  rechargeCoinNetwork: '네트워크',
  withdrawNetworkExplainTitle: '네트워크',
  rechargeNetwork:
    '자산 전송에 사용되는 블록체인입니다. 보내는 지갑이나 거래소에서도 같은 네트워크를 선택해야 합니다.',
  getRechargeAddress: '입금 주소 받기',
  getRechargeAddressFailed: '주소를 받지 못했습니다. 다시 시도해 주세요.',
  rechargeAddressTips: '${name} 네트워크로만 보내세요. 다른 네트워크로 보낸 자산은 찾을 수 없습니다.',
  rechargeMEMO:
    '이 네트워크는 모든 회원이 같은 주소를 사용하며 MEMO로 입금자를 구분합니다. 주소와 MEMO를 모두 입력하지 않으면 자산을 잃게 됩니다.',
  memoNeeded: 'MEMO도 반드시 입력하세요. 입력하지 않으면 자산을 잃게 됩니다.',
  memoCode: 'MEMO QR 코드',
  rechargeInfo: '입금 안내',
  minimumRechargeCount: '최소 입금 수량',
  rechargeToAccount: '입금 완료',
  networkConfirmationTimes: '회 컨펌 후',
  rechargeArrTitle: '입금 완료',
  rechargeArr: '이 횟수만큼 컨펌되면 입금이 완료되어 거래에 사용할 수 있습니다.',
  withdrawUnlock: '출금 가능',
  rechargeUnlockTitle: '출금 가능',
  rechargeUnlock: '이 횟수만큼 컨펌되면 입금한 자산을 출금할 수 있습니다.',
  contractAddress: '토큰 컨트랙트',
  rechargeEnd: '끝자리',
  rechargeConfirmTip:
    '이 컨트랙트의 토큰인지 확인하세요. 이름이 같아도 다른 컨트랙트의 토큰은 입금되지 않습니다.',

  // Sharing the address as a picture
  rechargeShare: '주소 공유',
  rechargeImgTitle: '입금',
  rechargeCoinConfirmTips: '보내기 전에 코인과 네트워크를 확인하세요.',
  digitalCurrency: '코인',
  address: '주소',
  rechargeCoinConfirmAddressTips: '확정하기 전에 지갑의 주소가 이 주소와 같은지 확인하세요.',

  // Address book
  edit: '수정',
  delete: '삭제',
  shancgg: '삭제되었습니다',
  tianjiagg: '저장되었습니다',

  // Transfers between members
  internalTransfer: {
    title: '회원에게 송금',
    explain: '회원에게 송금 안내',
    tip: '네트워크를 거치지 않고 몇 초 안에 상대방의 현물 계정으로 들어갑니다. 보낸 후에는 되돌릴 수 없습니다.',
    transferWay: '받는 사람',
    noReceiver: '받는 사람을 입력해 주세요',
    uidTip: 'UID는 각 회원의 계정 페이지에서 확인할 수 있습니다.',
    zuishao: '최소 ',
    zuiduo: '최대 ',
    feeTip: '매월 {max} USDT 상당까지 무료로 보낼 수 있으며, 이후에는 건당 {fee} USDT가 부과됩니다.',
    feeTip2: '이번 달에 보낸 수량은 {amount}입니다.',
    remark: '메모',
    remarkTip: '선택',
    remarkTip2: '받는 사람에게도 보입니다.',
    confirmOrder: '송금 내용 확인',
    spotAccount: '현물 계정',
    t2: '아는 사람에게만 보내세요. 보낸 후에는 되돌릴 수 없습니다.',
    sent: '{receiver}에게 {amount} 송금 완료',
  },
  canNotBeEmpty: '수량을 입력해 주세요',
  zhanghukeyongyue: '보낼 수 있는 최대 수량: ',
  transfer: '송금하기',
  keyong: '사용 가능',
  shouxufei: '수수료',
  shijdz: '상대방 수령',
  dao: '받는 계정',
  jine: '수량',
  zhifufangshi: '보내는 계정',
  bezhux: '메모',
}
