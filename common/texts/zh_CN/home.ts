/*
 * Chinese wording for the home page and what opens from it: ways to deposit, welcome rewards and
 * payments to merchants. The payment texts cover the whole course, from requesting a code through
 * a short balance or a mismatched order to success.
 */
import type * as en from '../en/home'

/**
 * congratulations and redYourAsstes enclose the reward: "恭喜您获得", the amount, then "已存入您的现货账户". The
 * latter names the spot account, so it is true just for rewards credited there. paySelect reports
 * a short balance, not a choice.
 */
export const home: typeof en.home = {
  showAmounts: '显示金额',
  hideAmounts: '隐藏金额',
  currencyChoice: '计价货币',
  scan: '扫一扫',
  messagesOf: '消息',
  deposit: '充币',
  guestHeading: '安心交易数字货币',
  guestLine: '登录后查看资产、交易并关注自选行情。',
  giftCenter: '福利中心',
  cameraRefused: '未获得相机权限，请在手机设置中允许使用相机。',

  // Deposit methods
  rechargeTitle: '充币',
  hasCoin: '我有数字货币',
  noHasCoin: '我还没有数字货币',
  buyCryptoCoin: '快捷买币',
  buyCryptoTip: '输入金额，自动匹配最优价格',
  buyC2CCoin: 'C2C 交易',
  buyC2CTip: '自选卖家，零手续费',
  c2cBuyTitle: '买币',
  c2cMixed: 'OTC 通道',
  c2cMixedFee: '适合大额购买',
  BuyCrypto: '平台直购',
  c2cZeroFee: '平台直接出售，零手续费',

  // Greetings
  congratulations: '恭喜您获得',
  redYourAsstes: '已存入您的现货账户',
  toSee: '去查看',
  registerActivityH: '欢迎来到 Tarvello',
  registerActivityNew: '新人专享奖励',
  registerActivityUnlock: '完成新手任务即可解锁',
  toCheck: '查看奖励',

  // Payments to merchants
  payDetail: '支付详情',
  paySuccess: '支付成功',
  orderInfo: '商户',
  paymethod: '付款账户',
  accountValue: '可用余额',
  phoneAuth: '短信验证码',
  plsInputCode: '请输入验证码',
  paySelect: '余额不足，请先充币',
  payMismatch: '付款码与订单不符，请勿支付',
  getPayCode: '请先获取验证码，以便交易所确认订单金额',
  paymentNow: '立即支付',
  toBuy: '去充币',
  phoneNeeded: '请先绑定手机号',
  phoneNeededInfo: '支付时需要通过短信验证码确认。',
  bindPhone: '绑定手机号',
}
