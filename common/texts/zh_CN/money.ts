/*
 * Chinese wording for the history of deposits, withdrawals and bills, and for choosing where a
 * withdrawal goes. Flat keys serve the lists and details, while the nested recharge and withdraw
 * groups hold the texts for networks, pending deposits, saved addresses and cancellation. Status
 * words are kept apart by stage, so awaiting confirmation, under review and being processed each
 * have their own.
 */
import type * as en from '../en/money'

/**
 * Keys with a hyphen need brackets, as in withdraw['network-fee']. arrivalTime has no unit after
 * {time}, so the value must bring it: "10 分钟" gives "预计 10 分钟到账". yiquxiao is the status of a
 * record, whereas withdraw.cancelled reports that a cancellation went through. The message under
 * 'confirm-cancel-msg' promises an immediate return to the spot account, so it must stay in line
 * with how cancelling works.
 */
export const money: typeof en.money = {
  // Filters and labels
  quanbu: '全部',
  bizhong: '币种',
  date: '日期',
  state: '状态',
  leixing: '类型',
  shuliang: '数量',
  time: '时间',
  Perp: '永续',

  // Deposits and withdrawals
  exchangeRecordRecharge: '充币记录',
  exchangeRecordWithdraw: '提币记录',
  depositOnChain: '链上充币',
  lianshangWithdraw: '链上提币',

  // Status
  didNotArrive: '确认中',
  hasArrived: '已到账',
  reject: '已拒绝',
  chulxinx: '审核中',
  beingProcessed: '处理中',
  success: '已完成',
  yiquxiao: '已取消',

  // Details
  rechargeDetail: '充币详情',
  withdrawDetail: '提币详情',
  rechargeSchedule: '充币进度',
  withdrawSchedule: '提币进度',
  rechargeApplication: '检测到充币',
  transferIn: '存入账户',
  withdrawApplication: '提交提币申请',
  transferOut: '转出',
  reason: '原因',
  wangluo: '网络',
  rechargeCoinAddress: '充币地址',
  bizhanghu: '提币地址',
  traditionHash: '交易哈希',
  daozhangshuliang: '到账数量',
  exchangeDetailwithdrawSuccessTips: '资产已转出，到账时间取决于接收平台。',
  exchangeDetailwithdrawSuccessTipsLinkText: '长时间未到账？请将交易哈希提供给接收平台查询。',
  viewOnBrowser: '在区块浏览器中查看',
  recharge: {
    // Networks
    confirmCount: '{count} 次确认',
    minRecharge: '最小充币 {min}',
    arrivalTime: '预计 {time}到账',

    // Pending deposits
    arrivalTimeCount: '预计到账',
    arrivalTImeInter: '分钟内',
  },
  withdraw: {
    // Saved addresses
    selectAddress: '提币地址',
    addAddress: '添加地址',
    editAddress: '编辑地址',
    confirmAddress: '确定删除该地址？',
    errorAddress: '地址与所选网络不匹配',
    walletRemark: '备注',
    closed: '暂停提币',

    // Cancelling a withdrawal
    cancel: '取消提币',
    confirmCancel: '确定取消提币？',
    'confirm-cancel-msg': '取消后，资产将立即退回您的现货账户。',
    considering: '再想想',
    'network-fee': '网络手续费',
    cancelled: '已取消提币',
  },

  // Bills
  zhangdan: '账单',
  showBills: '查看账单',
  allBills: '总览账单',
  spotBills: '现货账单',
  contractBills: '永续合约账单',
  defiBills: 'DeFi 账单',
  shouxf: '手续费',
  gasFee: '矿工费',
  yingkui: '盈亏',
  couponFee: '卡券抵扣',
  trailAmount: '体验金',
  trailNo: '无需赔付',
  bouns: '赠金',
  futuesBonusDeduction: '赠金抵扣',

  // Recipient of a withdrawal
  withdrawNetwork: '提币网络',
  selectNetwork: '选择网络',
  qianbdizhi: '地址',
  pleaseEnterAddress: '请输入地址',
  scanCode: '扫描二维码',
}
