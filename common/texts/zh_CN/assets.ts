import type * as en from '../en/assets'

export const assets: typeof en.assets = {
  // From one account to the other
  cong: '从',
  dao: '到',
  spotAccount: '现货账户',
  contractAccount: '合约账户',
  swapAccounts: '切换方向',
  allTransfer: '全部',
  maxCanOut: '可划转',
  inUse: '占用中',
  occupyExplainTitle: '占用中',
  occupyExplainContent: '当前委托和持仓占用的资产。成交、撤单或平仓后即可划转。',
  canNotBeEmpty: '请输入数量',
  huazhuanchenggong: '划转成功',
  transferFail: '划转失败，请重试',
  'transfer-tips-for-contract-activity':
    '您正在参与体验金活动。从合约账户转出该数量后活动将结束，体验金会被收回。是否继续划转？',

  // Coins that are on their way out
  requestSubmitted: '申请已提交',
  checkWithdrawalDetail: '查看提币详情',
  returnToAccountOverview: '返回资产总览',

  // The assets tab
  zonglan: '总览',
  valuationTotalAssets: '资产估值',
  chongbi: '充币',
  tibi: '提币',
  huazhuan: '划转',
  capital2: '资产',
  yincangxiaoebizhong: '隐藏小于 {min} USDT 的币种',

  // The last deposit
  rechargeFinish: '您充入的 {money} {unit} 已到账',
  rechargeProcess: '您充入的 {money} {unit} 正在确认中',
  rechargeFailed: '您充入的 {money} {unit} 未能入账',

  // The contract account
  keyongbaozhengjin: '可用保证金',
  occupyMargin: '占用保证金',
  noProfitOrLossWasRealized: '未实现盈亏',
  positionMargin: '仓位保证金',
  futuesBonus: '合约赠金',

  // Earn
  finance: {
    finance: '理财',
    flexible: '活期',
    fixed: '定期',
    earning: '收益中',
    redemption: '已赎回',
    yearRate: '年化收益率',
    term: '{days}天',
    income: '收益',
    incomeTotal: '累计收益',
    incomeYesterday: '昨日收益',
    start: '去理财',
  },

  // What a withdrawal needs
  needSetPassword: '提币前请先设置登录密码',
  toSetting: '去设置',
  withdrawMinutesAfter: '${minutes}分钟后可提币',
  withdrawHourAfter: '${hour}小时后可提币',
  withdrawHourAndMinutesAfter: '${hour}小时${minutes}分钟后可提币',
  withdrawSelectTetworkErrorTips: '该币种暂不支持提币',
}
