/** Orders, in the shell and the web app. */
export const orders = {
  // Sides
  buy: 'Buy',
  sell: 'Sell',
  mairukaiduo: 'Buy / Long',
  maichukaikong: 'Sell / Short',

  // Order types and prices
  xianjiajiaoy: 'Limit',
  shijia: 'Market price',
  weituoshuliang: 'Amount',
  weituojiage: 'Price',
  newP: 'Last',
  markPrice: 'Mark price',
  limitMark: 'Mark',
  couponSwapTrial: 'Trial',
  limitProfitPrice: 'Take profit at',
  limitProfitEntrustPrice: 'Take-profit order',
  limitLossPrice: 'Stop loss at',
  limitLossEntrustPrice: 'Stop-loss order',

  // Status
  weichengj: 'Open',
  bufchengj: 'Partly filled',
  compcleted: 'Filled',
  rescinded: 'Cancelled',
  chaoshiquxiaodindan: 'Expired',
  fail: 'Failed',
  manualCancel: 'Cancelled by you',
  autoCancel: 'Cancelled by the system',
  chexiaochenggong: 'Order cancelled',

  // Links to trading
  goTrade: 'Trade',
  yuebuzu: 'Insufficient balance',
}
