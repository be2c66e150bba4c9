/** The house and partner desks, and their orders. */
export const desks = {
  // The form
  buyWhat: 'Buy {what}',
  sellWhat: 'Sell {what}',
  woyaozhifu: 'You pay',
  woyaochushou: 'You sell',
  wojiangshoudao: 'You receive',
  cankaojia: 'Price',
  keshou: 'Available',
  bunengdayuyue: 'You can sell up to',
  c2cDisabled: 'This desk is closed at the moment. Please try again later.',
  otcIndexBuyTip: 'You pay one of our partners on their own page.',
  otcIndexTip: 'The fee of {free} is already taken off.',
  collectBankCard: 'The money goes to',
  beforeSell: 'Before you sell, add the bank card that the money goes to.',
  quluru: 'Add a card',
  suoyouhuobi: 'Choose a coin',

  // Before an order
  shoudao: 'You receive',
  zhifu: 'You pay',
  dialogWarning: 'This price is valid for a short time only. Please confirm soon.',
  pipeishangjia: 'A partner has your order. Pay there, and your coins come at once.',
  xuanzeshangjia: 'Go to payment',
  orderSuccess: 'Order placed',
  orderSent: 'Your order is placed. Open your orders to see what comes next.',
  chakanxiangqing: 'View order',
  badPayLink: "The partner's payment page can't be opened. Please contact support.",
  confirmChangeRate: 'The price has changed. Please check the new figures.',
  qingxuanzezhifufangshi: 'How you pay',
  xuanzeskfs: 'How you are paid',
  zanbuzhichi: 'Not available yet',
  qianwangshezhi: 'Add a card',

  // Order details
  BuyCrypto: 'Quick buy',
  kuaijiemaibi: 'Quick sell',
  dingdanxiangqing: 'Order details',
  zongjia: 'Total',
  initUnitPrice: 'Price',
  arriveUnitPrice: 'Settled price',
  initCoinAmount: 'Amount',
  arriveCoinAmount: 'Settled amount',
  initLegalAmount: 'Total',
  arriveLegalAmount: 'Settled total',
  shoukuanfangshi: 'Paid to',
  shoukuanzhanghao: 'Account',
  sellerNickname: 'Seller',
  buyerNickname: 'Buyer',

  // Order status
  nonePaymentMethod: 'The account to pay to is not known yet. Please contact support.',
  jiaoychg: 'Completed',
  transactionFail: 'Failed',
  waitConfirm: 'Confirm the payment',
  waitPay: 'Awaiting payout',
  returned: 'Coins returned',
  yiquxiaoSell: 'Refused',
  whyFailed: 'Why it failed: ',
  waitBuyerPay: 'Waiting for your payment',
  waitConfirmStatusRemarkTitle: 'The money has been sent',
  waitConfirmStatusRemarkText: 'Look at your bank account, and confirm once the money is there.',
  waitProcessStatusRemarkTitle: 'Waiting for the partner to pay you',
  waitProcessStatusRemarkText: 'This usually takes a few minutes. You can leave this page.',
  backStatusRemarkTitle: 'Your ${coin} is back in your account',
  appealStatusRemarkTitle: 'Support is looking into this order',
  appealStatusRemarkText: 'If everything has been settled, you can withdraw the appeal.',
  questionsOrderContactCustomerService: 'Questions about this order? Our support helps.',

  // Actions
  goPay: 'Go to payment',
  querendaozhang: "I've got the money",
  confirmSellDescription: 'Is the money in your bank account? Once you confirm, the coins are gone for good.',
  confirmSell: 'Yes, it is there',
  appealCancel: 'Withdraw the appeal',
  appealCancelSuccess: 'The appeal is withdrawn',

  // Bank card for sales
  yinhangkaguanli: 'Card number',
  saveCard: 'Save',
  qingshuruyinhangzhanghu: 'Enter the card number',
  qingshurukaihuyinhanh: 'Enter the name of the bank',
}

/** A tour of the desk. */
export const otcGuid = {
  t1: 'What you spend',
  d1: 'Type how much money you want to spend.',
  t2: 'What you get',
  d2: 'Or type how many coins you want. The other figure follows.',
  t3: 'Your orders',
  d3: 'Every order is here, with all its steps.',
}
