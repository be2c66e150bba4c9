/** C2C orders, in lists, pages and chats. */
export const c2cOrders = {
  // Status
  daifukuan: 'Awaiting payment',
  dengdaifangbi: 'Awaiting release',
  shensuzhong: 'Under appeal',
  buyerCancelled: 'Cancelled by the buyer',
  jiaoywc: 'Completed',

  // Details and links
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
