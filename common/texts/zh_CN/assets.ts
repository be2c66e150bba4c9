/*
 * Holds the Chinese texts for the assets tab, transfers between the spot and contract accounts,
 * and withdrawals. A withdrawal leads from the method through network, address and amount to a
 * confirmation, with an additional warning when the address isn't in the address book. Since a
 * sent withdrawal can't be recalled, the check of address and network is asked for more than once.
 */
import type * as en from '../en/assets'

/**
 * Word order is fixed by the placeholders: 0.5 and BTC turn rechargeFinish into "您充入的 0.5 BTC
 * 已到账". The value of noProfitOrLossWasRealized means unrealised profit and loss, not that there
 * was none. In actualCurrencyZero the fee exceeds the amount, for example a fee of 6 on a
 * withdrawal of 5. The message transfer-tips-for-contract-activity ends in a question, so it needs
 * a way to decline.
 */
export const assets: typeof en.assets = {
  // Transfers between accounts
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
    '您正在参与合约福利活动。从合约账户转出该数量后，充币任务将失效。是否继续划转？',

  // The assets tab
  zonglan: '总览',
  valuationTotalAssets: '资产估值',
  chongbi: '充币',
  withdrawCoin: '提币 {coin}',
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
    term: '{days} 天',
    income: '收益',
    incomeTotal: '累计收益',
    incomeYesterday: '昨日收益',
    start: '去理财',
  },

  // Withdrawals
  withdrawSelectTetworkErrorTips: '该币种暂不支持提币',

  // Withdrawal methods
  woyaotibi: '提币',
  selectWithdrawType: '选择提币方式',
  lianshangWithdrawDescription: '通过区块链网络转到外部地址',
  internalTransfer: {
    transfer: '内部转账',
    t3: '通过手机号、邮箱或 UID，秒到账',
  },
  sellVirtualCoin: '出售换取法币',
  sellVirtualCoinDescription: '卖给其他用户，收款到银行账户',

  // On-chain withdrawals
  xiangjiquanxian: '请先允许使用相机',
  withdrawNetworkTip: '承载转账的区块链网络。必须与接收方钱包或交易所的网络一致，否则资产将丢失。',
  withdrawNetworkSelect: '请选择与接收方一致的网络。',
  withdrawMemo:
    '部分网络除地址外还需要 MEMO，用于识别收款人。如果接收方提供了 MEMO，请准确填写，否则资产将丢失。',
  withdrawInputMemo: '如有 MEMO 请填写',
  withdrawAmount: '提币数量',
  withdrawMin: '最小',
  withdrawMax: '最大',
  allWithdraw: '全部',
  drawableCurrencyCount: '可提数量',
  withdrawNetworkFee: '网络手续费',
  withdrawArrAmount: '到账数量',
  suspendWithdraw: '该网络暂停提币',

  // Errors. An amount may follow.
  actualCurrencyZero: '手续费大于提币数量',
  danrizuida: '单笔最大提币',
  danbizuixiao: '单笔最小提币',
  dayMaxWithdraw: '未完成身份认证，单笔最多可提',

  // Unknown addresses
  withdrawRiskWarnTitle: '请确认提币地址',
  withdrawRiskWarnContent: '该地址不在您的地址簿中。提币发出后无法撤回。',
  withdrawRiskWarnFraudPrevention: '谨防诈骗',
  withdrawRiskWarnFraudPreventionContent:
    '工作人员不会要求您转账。凡是承诺高收益或催促立即转账的，很可能是诈骗。',
  withdrawRiskWarnIAgreeAddress: '我确认该地址无误',

  // Confirmation and result
  withdrawConfirm: '确认提币',
  withdrawReconfirmTips: '请再次核对地址和网络。提币发出后无法撤回。',
  requestSubmitted: '申请已提交',
  checkWithdrawalDetail: '查看提币详情',
  returnToAccountOverview: '返回资产总览',
}
