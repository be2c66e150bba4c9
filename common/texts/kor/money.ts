/*
 * Korean wording for deposits, withdrawals, saved addresses and account bills. Labels shared by
 * both directions sit at the top level, while recharge and withdraw hold the texts special to one
 * of them. The object is plain data: code that shows a text picks it by key and puts values in
 * place of the markers in braces.
 */
import type * as en from '../en/money'

/**
 * Markers in braces must keep their spelling, since the compiler checks keys but not the contents
 * of strings. With a count of 12, confirmCount reads "12회 컨펌", so the number comes without a unit.
 * arrivalTImeInter starts with the unit for minutes and needs a number before it, as in "10분 이내".
 * The success tips say that the assets were sent, not that they arrived, because crediting depends
 * on the receiving side.
 */
export const money: typeof en.money = {
  // Filters and labels
  quanbu: '전체',
  bizhong: '코인',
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

  // Status
  didNotArrive: '확인 중',
  hasArrived: '입금 완료',
  reject: '거절됨',
  chulxinx: '심사 중',
  beingProcessed: '처리 중',
  success: '완료',
  yiquxiao: '취소됨',

  // Details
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
    // Networks
    confirmCount: '{count}회 컨펌',
    minRecharge: '최소 {min}',
    arrivalTime: '약 {time}',

    // Pending deposits
    arrivalTimeCount: '예상 입금',
    arrivalTImeInter: '분 이내',
  },
  withdraw: {
    // Saved addresses
    selectAddress: '저장된 주소',
    addAddress: '주소 추가',
    editAddress: '주소 수정',
    confirmAddress: '이 주소를 삭제할까요?',
    errorAddress: '선택한 네트워크의 주소가 아닙니다',
    walletRemark: '메모',
    closed: '출금 중단',

    // Cancelling a withdrawal
    cancel: '출금 취소',
    confirmCancel: '출금을 취소할까요?',
    'confirm-cancel-msg': '자산이 바로 현물 계정으로 돌아옵니다.',
    considering: '유지하기',
    'network-fee': '네트워크 수수료',
    cancelled: '출금이 취소되었습니다',
  },

  // Bills
  zhangdan: '내역',
  showBills: '내역 보기',
  allBills: '전체 내역',
  spotBills: '현물 내역',
  contractBills: '선물 내역',
  defiBills: 'DeFi 내역',
  shouxf: '수수료',
  gasFee: '가스비',
  yingkui: '손익',
  couponFee: '쿠폰 차감',
  trailAmount: '체험금',
  trailNo: '부담 없음',
  bouns: '보너스',
  futuesBonusDeduction: '보너스 차감',

  // Recipient of a withdrawal
  withdrawNetwork: '네트워크',
  selectNetwork: '네트워크 선택',
  qianbdizhi: '주소',
  pleaseEnterAddress: '주소를 입력해 주세요',
  scanCode: 'QR 코드 스캔',
}
