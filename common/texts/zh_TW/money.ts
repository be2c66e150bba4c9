import type * as en from '../en/money'

export const money: typeof en.money = {
  // Filters and names of facts
  quanbu: '全部',
  bizhong: '幣種',
  date: '日期',
  state: '狀態',
  leixing: '類型',
  shuliang: '數量',
  time: '時間',
  Perp: '永續',

  // Deposits and withdrawals
  exchangeRecordRecharge: '充值記錄',
  exchangeRecordWithdraw: '提現記錄',
  depositOnChain: '鏈上充值',
  lianshangWithdraw: '鏈上提現',

  // How far one is
  didNotArrive: '未到帳',
  hasArrived: '已到帳',
  reject: '已拒絕',
  chulxinx: '審核中',
  beingProcessed: '處理中',
  success: '已完成',
  yiquxiao: '已取消',

  // One in detail
  rechargeDetail: '充值詳情',
  withdrawDetail: '提現詳情',
  rechargeSchedule: '充值進度',
  withdrawSchedule: '提現進度',
  rechargeApplication: '偵測到充值',
  transferIn: '存入帳戶',
  withdrawApplication: '提交提現申請',
  transferOut: '轉出',
  reason: '原因',
  wangluo: '網路',
  rechargeCoinAddress: '充值地址',
  bizhanghu: '提現地址',
  traditionHash: '交易雜湊',
  daozhangshuliang: '到帳數量',
  exchangeDetailwithdrawSuccessTips: '資產已轉出，到帳時間取決於接收平台。',
  exchangeDetailwithdrawSuccessTipsLinkText: '長時間未到帳？請將交易雜湊提供給接收平台查詢。',
  viewOnBrowser: '在區塊瀏覽器中查看',
  recharge: {
    rechargeNC: '確認中',
    rechargeTitle: '充值時間',
    arrivalTimeCount: '預計到帳',
    arrivalTImeInter: '分鐘',
  },
  withdraw: {
    'network-fee': '網路手續費',
    cancel: '取消提現',
    confirmCancel: '確認取消提現？',
    'confirm-cancel-msg': '取消後，資產將退回您的現貨帳戶。',
    considering: '再想想',
    cancelled: '已取消提現',
  },

  // Bills
  zhangdan: '帳單',
  shouxf: '手續費',
  gasFee: '礦工費',
  yingkui: '盈虧',
  couponFee: '卡券抵扣',
  trailAmount: '體驗金',
  trailNo: '無需賠付',
  bouns: '贈金',
  futuesBonusDeduction: '贈金抵扣',
}
