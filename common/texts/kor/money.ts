import type * as en from '../en/money'

export const money: typeof en.money = {
  // Filters and names of facts
  quanbu: '전체',
  bizhong: '종목',
  date: '날짜',
  state: '상태',
  leixing: '유형',
  shuliang: '수량',
  time: '시간',
  Perp: '무기한',

  // Deposits and withdrawals
  exchangeRecordRecharge: '입금 내역',
  exchangeRecordWithdraw: '출금 내역',
  depositOnChain: '온체인 입금',
  lianshangWithdraw: '온체인 출금',

  // How far one is
  didNotArrive: '확인 중',
  hasArrived: '입금 완료',
  reject: '거절됨',
  chulxinx: '심사 중',
  beingProcessed: '처리 중',
  success: '완료',
  yiquxiao: '취소됨',

  // One in detail
  rechargeDetail: '입금 상세',
  withdrawDetail: '출금 상세',
  rechargeSchedule: '입금 진행 상황',
  withdrawSchedule: '출금 진행 상황',
  rechargeApplication: '입금 감지',
  transferIn: '계정에 반영',
  withdrawApplication: '출금 신청',
  transferOut: '송금',
  reason: '사유',
  wangluo: '네트워크',
  rechargeCoinAddress: '입금 주소',
  bizhanghu: '출금 주소',
  traditionHash: '거래 해시',
  daozhangshuliang: '실수령 수량',
  exchangeDetailwithdrawSuccessTips: '자산이 전송되었습니다. 반영 시점은 받는 쪽에 따라 다릅니다.',
  exchangeDetailwithdrawSuccessTipsLinkText: '아직 도착하지 않았나요? 받는 쪽에 거래 해시를 알려 주세요.',
  viewOnBrowser: '블록 탐색기에서 보기',
  recharge: {
    rechargeNC: '확인 수',
    rechargeTitle: '감지 시각',
    arrivalTimeCount: '예상 소요 시간',
    arrivalTImeInter: '분',
  },
  withdraw: {
    'network-fee': '네트워크 수수료',
    cancel: '출금 취소',
    confirmCancel: '이 출금을 취소할까요?',
    'confirm-cancel-msg': '자산은 현물 계정으로 돌아갑니다.',
    considering: '다시 생각할게요',
    cancelled: '출금이 취소되었습니다',
  },

  // Bills
  zhangdan: '내역',
  shouxf: '수수료',
  gasFee: '가스비',
  yingkui: '손익',
  couponFee: '쿠폰 차감',
  trailAmount: '체험금',
  trailNo: '부담 없음',
  bouns: '보너스',
  futuesBonusDeduction: '보너스 차감',
}
