/** Orders that members have with each other, as their lists, pages and chats all say it. */
export const c2cOrders = {
  // How far one is
  daifukuan: 'Awaiting payment',
  dengdaifangbi: 'Awaiting release',
  shensuzhong: 'Under appeal',
  buyerCancelled: 'Cancelled by the buyer',
  jiaoywc: 'Completed',

  // Facts and ways on
  unPrice: 'Price',
  quxiaodingdan: 'Cancel order',
  dingdanhao: 'Order Number',

  goumaixunibi: 'Buy coins',
  chushouxunibi: 'Sell coins',
  haveSold: 'Sold',
  weixin: 'WeChat',
  youProof: 'What you have shown',
  theirProof: 'What the other side has shown',
}
