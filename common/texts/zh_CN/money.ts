import type * as en from '../en/money'

export const money: typeof en.money = {
  // Filters and names of facts
  quanbu: '全部',
  bizhong: '币种',
  date: '日期',
  state: '状态',
  leixing: '类型',
  shuliang: '数量',
  time: '时间',
  Perp: '永续',

  // Deposits and withdrawals
  exchangeRecordRecharge: '充值记录',
  exchangeRecordWithdraw: '提现记录',
  depositOnChain: '链上充值',
  lianshangWithdraw: '链上提现',

  // How far one is
  didNotArrive: '未到账',
  hasArrived: '已到账',
  reject: '已拒绝',
  chulxinx: '审核中',
  beingProcessed: '处理中',
  success: '已完成',
  yiquxiao: '已取消',

  // One in detail
  rechargeDetail: '充值详情',
  withdrawDetail: '提现详情',
  rechargeSchedule: '充值进度',
  withdrawSchedule: '提现进度',
  rechargeApplication: '检测到充值',
  transferIn: '存入账户',
  withdrawApplication: '提交提现申请',
  transferOut: '转出',
  reason: '原因',
  wangluo: '网络',
  rechargeCoinAddress: '充值地址',
  bizhanghu: '提现地址',
  traditionHash: '交易哈希',
  daozhangshuliang: '到账数量',
  exchangeDetailwithdrawSuccessTips: '资产已转出，到账时间取决于接收平台。',
  exchangeDetailwithdrawSuccessTipsLinkText: '长时间未到账？请将交易哈希提供给接收平台查询。',
  viewOnBrowser: '在区块浏览器中查看',
  recharge: {
    rechargeNC: '确认中',
    rechargeTitle: '充值时间',
    arrivalTimeCount: '预计到账',
    arrivalTImeInter: '分钟',
  },
  withdraw: {
    'network-fee': '网络手续费',
    cancel: '取消提现',
    confirmCancel: '确认取消提现？',
    'confirm-cancel-msg': '取消后，资产将退回您的现货账户。',
    considering: '再想想',
    cancelled: '已取消提现',
  },

  // Bills
  zhangdan: '账单',
  shouxf: '手续费',
  gasFee: '矿工费',
  yingkui: '盈亏',
  couponFee: '卡券抵扣',
  trailAmount: '体验金',
  trailNo: '无需赔付',
  bouns: '赠金',
  futuesBonusDeduction: '赠金抵扣',
}
