export const c2c = {
  number: 'Amount',
  buy: 'Buy',
  sell: 'Sell',

  // Ways of paying
  bankCard: 'Bank card',
  wechatPay: 'WeChat Pay',
  aliPay: 'Alipay',
}
