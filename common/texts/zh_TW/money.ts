/*
 * Traditional Chinese wording for the records of deposits, withdrawals and bills. Flat keys hold
 * the filters, statuses and details, while the recharge and withdraw groups hold texts for
 * networks, pending deposits, saved addresses and cancelling.
 */
import type * as en from '../en/money'

/**
 * In recharge.arrivalTime no space follows {time}, so the value has to bring its own unit: "5 分鐘"
 * gives "預計 5 分鐘到帳". arrivalTimeCount and arrivalTImeInter instead enclose a bare number of
 * minutes, as in "預計到帳 10 分鐘內". Both withdraw.cancelled and yiquxiao speak of a cancellation, the
 * first as a notice about a withdrawal and the second as a status. The keys with hyphens need
 * quotes here and brackets where they are read.
 */
export const money: typeof en.money = {
  // Filters and labels
  quanbu: '全部',
  bizhong: '幣種',
  date: '日期',
  state: '狀態',
  leixing: '類型',
  shuliang: '數量',
  time: '時間',
  Perp: '永續',

  // Deposits and withdrawals
  exchangeRecordRecharge: '充幣紀錄',
  exchangeRecordWithdraw: '提幣紀錄',
  depositOnChain: '鏈上充幣',
  lianshangWithdraw: '鏈上提幣',

  // Status
  didNotArrive: '確認中',
  hasArrived: '已到帳',
  reject: '已拒絕',
  chulxinx: '審核中',
  beingProcessed: '處理中',
  success: '已完成',
  yiquxiao: '已取消',

  // Details
  rechargeDetail: '充幣詳情',
  withdrawDetail: '提幣詳情',
  rechargeSchedule: '充幣進度',
  withdrawSchedule: '提幣進度',
  rechargeApplication: '偵測到充幣',
  transferIn: '存入帳戶',
  withdrawApplication: '提交提幣申請',
  transferOut: '轉出',
  reason: '原因',
  wangluo: '網路',
  rechargeCoinAddress: '充幣地址',
  bizhanghu: '提幣地址',
  traditionHash: '交易雜湊',
  daozhangshuliang: '到帳數量',
  exchangeDetailwithdrawSuccessTips: '資產已轉出，到帳時間取決於接收平台。',
  exchangeDetailwithdrawSuccessTipsLinkText: '長時間未到帳？請將交易雜湊提供給接收平台查詢。',
  viewOnBrowser: '在區塊鏈瀏覽器中查看',
  recharge: {
    // Networks
    confirmCount: '{count} 次確認',
    minRecharge: '最小充幣 {min}',
    arrivalTime: '預計 {time}到帳',

    // Pending deposits
    arrivalTimeCount: '預計到帳',
    arrivalTImeInter: '分鐘內',
  },
  withdraw: {
    // Saved addresses
    selectAddress: '提幣地址',
    addAddress: '新增地址',
    editAddress: '編輯地址',
    confirmAddress: '確定刪除該地址？',
    errorAddress: '地址與所選網路不符',
    walletRemark: '備註',
    closed: '暫停提幣',

    // Cancelling a withdrawal
    cancel: '取消提幣',
    confirmCancel: '確定取消提幣？',
    'confirm-cancel-msg': '取消後，資產將立即退回您的現貨帳戶。',
    considering: '再想想',
    'network-fee': '網路手續費',
    cancelled: '已取消提幣',
  },

  // Bills
  zhangdan: '帳單',
  showBills: '查看帳單',
  allBills: '總覽帳單',
  spotBills: '現貨帳單',
  contractBills: '永續合約帳單',
  defiBills: 'DeFi 帳單',
  shouxf: '手續費',
  gasFee: '礦工費',
  yingkui: '盈虧',
  couponFee: '優惠券抵扣',
  trailAmount: '體驗金',
  trailNo: '無需賠付',
  bouns: '贈金',
  futuesBonusDeduction: '贈金抵扣',

  // Recipient of a withdrawal
  withdrawNetwork: '提幣網路',
  selectNetwork: '選擇網路',
  qianbdizhi: '地址',
  pleaseEnterAddress: '請輸入地址',
  scanCode: '掃描 QR 碼',
}
