/*
 * Chinese wording for an order between two members, told from both sides. The buyer pays outside
 * the app and declares it, then the seller checks the money and releases the coins. Warnings sit
 * at the steps that are hard to undo: declaring a payment, releasing and cancelling.
 */
import type * as en from '../../../en/web/c2c/order'

/**
 * Several texts are fragments around a time. waitBuyTip and sellWasSendTip start with "后" and "内",
 * so the time left goes before them, and waitSellTime with waitSellTime2 encloses it: "卖家应在", "10
 * 分钟", "内放出您的 BTC". otherWay fills {pay} when the payment type is unknown: "请向卖家付款：见下方收款信息". Once
 * time is up, coinSellEnd addresses the buyer and coinEnd the seller.
 */
export const order: typeof en.order = {
  buyer: '买家',
  seller: '卖家',
  entrustOrder: {
    order: '我的广告订单',
  },
  yourSellntrust: '我的出售广告',
  yourBuyEntrust: '我的购买广告',

  plsUserPay: '请向卖家付款：{pay}',
  // Replaces an unknown payment type
  otherWay: '见下方收款信息',
  payTimecount: '剩余付款时间',
  waitBuy: '等待买家付款',
  waitBuyTip: '后买家仍未付款，订单将自动取消',
  waitSell: '等待卖家放币',
  waitSellTime: '卖家应在',
  waitSellTime2: '内放出您的 {coin}',
  coinSellEnd: '卖家已超时未放币。如果您的款项已转出，可以发起申诉。',
  sellWasSend: '买家已付款',
  sellWasSendTip: '内请核实到账并放币',
  coinEnd: '买家仍在等待。请核实是否到账，然后放币或发起申诉。',

  sellFinish: '我已付款',
  reciveAndPay: '确认放币',
  releaseLater: '买家付款后，您才能放币。',
  checkEntrustOrder: '查看广告',
  toProperty: '查看资产',
  chat: '聊天',
  keep: '再想想',

  payProcess: '付款步骤',
  orderInfo: '订单信息',
  payStep1: '在本应用之外付款：{pay}',
  exchangeForSell: '请准确转账',
  sellPaymentTip: '请使用您本人的账户付款，他人代付可能会被退回。',
  exchangePhoto: '上传付款截图',
  stillUploading: '有文件尚未上传完成，请稍候，或重新上传、移除该文件',

  ifConfirm: '您已经付款了吗？',
  ifIConfirm: '我已支付上述金额（{pay}）',
  confirmPay: '通知卖家',
  declared: '已通知卖家您已付款',

  wasRecive: '您已收到这笔款项吗？',
  reviceTip: '请登录您的收款账户核实，不要只看截图或消息。放出的币无法追回。',
  released: '币已放给买家',

  total: '总金额',
  payMethod: '支付方式',
  sellReciveAccount: '卖家收款账户',
  accountName: '我的收款账户',
  entrustNo: '广告编号',
  entrustType: '我的广告',
  entrustPay: '付款凭证',

  c2cUserCancel: '买家取消了此订单。',
  c2cAutoCancel: '超时未付款，订单已自动取消。',
  paidTooLate: {
    question: '您已经付款了？',
    advice: '请勿重复付款，并保留付款凭证。将凭证和订单号提交给客服，客服会与卖家核实处理。',
    write: '提交工单',
  },
  giveBuyer: '币已判给买家',
  reciveSeller: '币已退还卖家',

  selectCancel: '请选择取消原因',
  cancelReason: {
    noNeed: '我不想买了',
    cantPay: '我无法使用卖家的收款方式',
    refused: '无法向卖家的账户付款',
    wantsMore: '卖家要求加价',
    other: '其他原因',
  },
  ownReason: '请填写原因',
  noReason: '请填写取消原因',
  cancelOrder: '付款后请勿取消订单：币会退还卖家，而您的钱已在对方手中。',
  confirmCancel: '您确认尚未付款，并要取消此订单吗？',
}
