/*
 * Chinese wording for the dialogs around contract trading: closing positions, leverage, margin
 * mode, units, the beginner's guide and coupons. Some entries are whole sentences with
 * placeholders, others are fragments that make sense only once joined with a value. The four guide
 * steps follow the order of a first trade, from moving funds to watching the position.
 */
import type * as en from '../en/dialogs'

/**
 * Two placeholder styles occur here, ${count} and {pairs}. Replacing just "{count}" inside
 * "${count}" would leave the dollar sign in the sentence. levelMaxVolume2 starts with a comma
 * because the amount goes right before it: "当前杠杆下最多还可委托", "50 张", "，是否按该数量下单？".
 */
export const dialogs: typeof en.dialogs = {
  // Small dialogs of the trading screens
  close: '关闭',
  notip: '下次不再提示',
  marketPing: '是否将',
  marketPingFull: '全部平仓',
  marketPingPosition: '仓位',
  q_q: '？',
  confrimCloseAll: '确认平掉全部 ${count} 个仓位？',
  closesOthers: '其中包括当前未显示的交易对：{pairs}',
  allPingMarketTip: '将按市价平仓，成交价可能与当前显示的价格略有差异。',
  currentChargeFee: '当前资金费率：',
  currentChargeFeeExplain:
    '每 ${time} 小时在多空双方之间结算一次。费率为正时多头付给空头，为负时空头付给多头。',
  chargeExpense: '资金费用',
  positionValue: '仓位价值',
  payFee: '资金费率',
  levelMaxVolume1: '当前杠杆下最多还可委托',
  levelMaxVolume2: '，是否按该数量下单？',
  cont: '张',

  // Leverage
  adjustLeverage: '调整杠杆',
  current: '当前杠杆',
  maxPosition: '最大可开',
  less: '减少',
  more: '增加',

  // Margin mode
  marginMode: '保证金模式',
  marginModeNote: '仅对当前合约生效。该合约有持仓或挂单时不能切换。',
  crossed: '全仓',
  fixed: '逐仓',
  crossedInfo: '所有全仓仓位共用合约账户余额，强平时可能损失全部余额。',
  fixedInfo: '每个仓位有独立的保证金，强平时最多损失该仓位的保证金。',

  // Units
  tradeUnit: '交易单位',
  positionCount: '持仓张数',
  positionCoin: '持仓币数',
  positionCoinUnit: '币',
  positionUnit: '持仓单位',

  // Terms and guide
  contractTerms: '合约交易风险提示',
  agreeToTerms: '我已阅读并同意',
  contractGuide: '四步了解合约',
  skip: '跳过',
  nextStep: '下一步',
  startTrading: '开始交易',
  guideFunds: '转入资金',
  guideFundsInfo: '将 USDT 从现货账户划转到合约账户，作为仓位的保证金。',
  guideLeverage: '选择杠杆和保证金模式',
  guideLeverageInfo: '杠杆会同时放大收益和亏损。建议从低杠杆和逐仓开始。',
  guideOrder: '下单',
  guideOrderInfo: '看涨买入，看跌卖出。限价单等待您的价格，市价单立即成交。',
  guidePosition: '关注仓位',
  guidePositionInfo: '留意强平价格，并设置止盈止损，让仓位自动平仓。',

  // Coupons
  couponTitle: '使用卡券',
  myTrialCoupon: '我的体验金券',
  trialExpried: '有效期',
  noUse: '不使用',
  useCoupon: '请先选择卡券',

  // Menu and settings
  zijinhuazhuan: '资金划转',
  transrecord: '交易记录',
  contractInfo: '合约信息',
  importantTip: '重要提示',
}
