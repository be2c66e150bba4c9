/*
 * Chinese wording for quick buying and selling through merchants, from the form through the quote
 * to the order's progress. Buying leads to a merchant's page for payment, whereas selling needs a
 * bank card first and ends with the user confirming that the money came. A second export holds the
 * tour of the form.
 */
import type * as en from '../../en/web/desks'

/**
 * The init labels show what was ordered and the arrive labels what was settled: 100 coins at 7
 * make 700, but settled at 7.1 they make 710. {free} needs its unit, as in "2 USDT", because the
 * sentence adds none. yiquxiaoSell reads as rejected, not cancelled. confirmSellDescription has to
 * warn before the confirmation, since confirming hands the coins to the buyer.
 */
export const desks: typeof en.desks = {
  // The form
  buyWhat: '购买 {what}',
  sellWhat: '出售 {what}',
  woyaozhifu: '我要支付',
  woyaochushou: '我要出售',
  wojiangshoudao: '我将收到',
  cankaojia: '参考价',
  keshou: '可售',
  bunengdayuyue: '不能大于余额',
  c2cDisabled: '该服务暂时关闭，请稍后再试',
  otcIndexBuyTip: '您将在合作商家的页面完成付款。',
  otcIndexTip: '到手金额已扣除 {free} 手续费。',
  collectBankCard: '收款银行卡',
  beforeSell: '出售前，请先添加收款银行卡',
  quluru: '去添加',
  suoyouhuobi: '选择币种',

  // Before an order
  shoudao: '收到',
  zhifu: '支付',
  dialogWarning: '价格仅在短时间内有效，请尽快确认',
  pipeishangjia: '已为您匹配商家，完成付款后数字货币即刻到账',
  xuanzeshangjia: '前往付款',
  orderSuccess: '下单成功',
  orderSent: '订单已提交，请到订单列表查看下一步',
  chakanxiangqing: '查看订单',
  badPayLink: '商家的付款页面无法打开，请联系客服',
  confirmChangeRate: '价格已变动，请确认最新金额',
  qingxuanzezhifufangshi: '选择支付方式',
  xuanzeskfs: '选择收款方式',
  zanbuzhichi: '暂不支持',
  qianwangshezhi: '前往设置',

  // Order details
  BuyCrypto: '快捷买币',
  kuaijiemaibi: '快捷卖币',
  dingdanxiangqing: '订单详情',
  zongjia: '总价',
  initUnitPrice: '下单单价',
  arriveUnitPrice: '成交单价',
  initCoinAmount: '下单数量',
  arriveCoinAmount: '成交数量',
  initLegalAmount: '下单金额',
  arriveLegalAmount: '成交金额',
  shoukuanfangshi: '收款方式',
  shoukuanzhanghao: '收款账号',
  sellerNickname: '卖家',
  buyerNickname: '买家',

  // Order status
  nonePaymentMethod: '暂无收款账户信息，请联系客服',
  jiaoychg: '交易成功',
  transactionFail: '交易失败',
  waitConfirm: '待确认收款',
  waitPay: '待打款',
  returned: '已退回',
  yiquxiaoSell: '已拒绝',
  whyFailed: '失败原因：',
  waitBuyerPay: '等待您付款',
  waitConfirmStatusRemarkTitle: '对方已打款，请确认收款',
  waitConfirmStatusRemarkText: '请查看您的银行账户，到账后请确认收款',
  waitProcessStatusRemarkTitle: '等待商家打款',
  waitProcessStatusRemarkText: '通常只需几分钟，您可以离开此页面',
  backStatusRemarkTitle: '您的 ${coin} 已退回账户',
  appealStatusRemarkTitle: '客服正在处理您的申诉',
  appealStatusRemarkText: '如果问题已解决，您可以撤销申诉',
  questionsOrderContactCustomerService: '对订单有疑问？请联系客服',

  // Actions
  goPay: '去付款',
  querendaozhang: '确认到账',
  confirmSellDescription: '请确认款项已到达您的银行账户，确认后数字货币将划转给买家',
  confirmSell: '已到账',
  appealCancel: '撤销申诉',
  appealCancelSuccess: '申诉已撤销',

  // Bank card for sales
  yinhangkaguanli: '银行卡号',
  saveCard: '保存',
  qingshuruyinhangzhanghu: '请输入银行卡号',
  qingshurukaihuyinhanh: '请输入开户银行',
}

/**
 * Steps 1 and 2 are alternatives: the user enters either the amount to pay or the quantity to buy,
 * and the other is calculated.
 */
export const otcGuid: typeof en.otcGuid = {
  t1: '输入支付金额',
  d1: '在这里输入您想支付的金额',
  t2: '输入购买数量',
  d2: '或输入想买的数量，另一项会自动计算',
  t3: '查看订单',
  d3: '所有订单及其进度都在这里',
}
